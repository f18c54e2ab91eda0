import type * as Vant from 'vant'

// The Vant components that templates may use; the build brings in those that do.
declare module 'vue' {
  export interface GlobalComponents {
    VanActionSheet: typeof Vant.ActionSheet
    VanArea: typeof Vant.Area
    VanButton: typeof Vant.Button
    VanCell: typeof Vant.Cell
    VanCellGroup: typeof Vant.CellGroup
    VanCheckbox: typeof Vant.Checkbox
    VanCheckboxGroup: typeof Vant.CheckboxGroup
    VanDatePicker: typeof Vant.DatePicker
    VanDialog: typeof Vant.Dialog
    VanField: typeof Vant.Field
    VanForm: typeof Vant.Form
    VanIcon: typeof Vant.Icon
    VanImagePreview: typeof Vant.ImagePreview
    VanLoading: typeof Vant.Loading
    VanNoticeBar: typeof Vant.NoticeBar
    VanPicker: typeof Vant.Picker
    VanPickerGroup: typeof Vant.PickerGroup
    VanPopup: typeof Vant.Popup
    VanProgress: typeof Vant.Progress
    VanPullRefresh: typeof Vant.PullRefresh
    VanRadio: typeof Vant.Radio
    VanRadioGroup: typeof Vant.RadioGroup
    VanRate: typeof Vant.Rate
    VanSearch: typeof Vant.Search
    VanStep: typeof Vant.Step
    VanStepper: typeof Vant.Stepper
    VanSteps: typeof Vant.Steps
    VanSwipe: typeof Vant.Swipe
    VanSwipeCell: typeof Vant.SwipeCell
    VanSwipeItem: typeof Vant.SwipeItem
    VanSwitch: typeof Vant.Switch
    VanTab: typeof Vant.Tab
    VanTabs: typeof Vant.Tabs
    VanTag: typeof Vant.Tag
    VanTimePicker: typeof Vant.TimePicker
    VanUploader: typeof Vant.Uploader
  }
}
