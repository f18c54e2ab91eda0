/*
 * Gives Vue's template type checking the props, events and slots of Vant components under their
 * global `Van…` names. These are types alone: `import type` leaves nothing behind at run time, and
 * no component is registered here.
 */
import type * as Vant from 'vant'

// The Vant components that templates may use; the build brings in those that do.
declare module 'vue' {
  // Merges into Vue's own interface of this name. That works because the import above makes this a
  // module, so `declare module` extends 'vue' instead of declaring it afresh.
  export interface GlobalComponents {
    VanActionSheet: typeof Vant.ActionSheet
    VanButton: typeof Vant.Button
    VanCalendar: typeof Vant.Calendar
    VanCell: typeof Vant.Cell
    VanCheckbox: typeof Vant.Checkbox
    VanDatePicker: typeof Vant.DatePicker
    VanDialog: typeof Vant.Dialog
    VanField: typeof Vant.Field
    VanForm: typeof Vant.Form
    VanIcon: typeof Vant.Icon
    VanImagePreview: typeof Vant.ImagePreview
    VanLoading: typeof Vant.Loading
    VanNoticeBar: typeof Vant.NoticeBar
    VanOverlay: typeof Vant.Overlay
    VanPicker: typeof Vant.Picker
    VanPopup: typeof Vant.Popup
    VanProgress: typeof Vant.Progress
    VanPullRefresh: typeof Vant.PullRefresh
    VanRadio: typeof Vant.Radio
    VanRate: typeof Vant.Rate
    VanStep: typeof Vant.Step
    VanSteps: typeof Vant.Steps
    VanSwipe: typeof Vant.Swipe
    VanSwipeItem: typeof Vant.SwipeItem
    VanSwitch: typeof Vant.Switch
    VanTab: typeof Vant.Tab
    VanTabs: typeof Vant.Tabs
    VanTag: typeof Vant.Tag
    VanTimePicker: typeof Vant.TimePicker
    VanUploader: typeof Vant.Uploader
  }
}
