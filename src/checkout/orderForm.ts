import type { CustomForm, FormField } from '@/shell/api/records/checkout'
import { twoDigits } from '@/shell/texts/countdown'
import { getDaysInOneMonth, isEmpty, isOn, listOf } from '@/shell/utils'

/** The form that the mall may attach to an order. */

export const hasChoices = ({ type }: FormField) => type === 'radio' || type === 'checkbox'

/** What stands in a field; the mall writes "nothing" in many ways. */
export const valueOf = (field: FormField) => (isEmpty(field.default) ? '' : field.default!)

const isFilled = (field: FormField) =>
  hasChoices(field)
    ? listOf(field.default_list).some(({ is_selected }) => isOn(is_selected))
    : !!valueOf(field)

/** Whether every field is filled that has to be. */
export const checkForm = (list: FormField[]) =>
  list.every((field) => !isOn(field.required) || isFilled(field))

/** What is missing in a form, in words; empty when nothing is. */
export const formProblem = (form?: CustomForm | null) =>
  !form || !isOn(form.is_form) || checkForm(listOf(form.list))
    ? ''
    : `请填写${form.name ?? ''}，加‘*’为必填项`

export function selectFrom(field: FormField, index: number) {
  listOf(field.default_list).forEach((option, place) => {
    if (field.type === 'radio') option.is_selected = place === index ? 1 : 0
    else if (place === index) option.is_selected = isOn(option.is_selected) ? 0 : 1
  })
}

/** A time as the picker takes it: hours and minutes; now when there is none. */
export function timeOf(text: string | null | undefined, now: Date) {
  const [, hours = '', minutes = ''] = /^(\d{1,2}):(\d{1,2})$/.exec(text ?? '') ?? []
  return Number(hours) < 24 && Number(minutes) < 60 && hours
    ? [twoDigits(Number(hours)), twoDigits(Number(minutes))]
    : [twoDigits(now.getHours()), twoDigits(now.getMinutes())]
}

/** A date as the picker takes it: year, month and day; today when there is none. */
export function dateOf(text: string | null | undefined, now: Date) {
  const [, year, month, day] = (/^(\d{4})-(\d{1,2})-(\d{1,2})$/.exec(text ?? '') ?? []).map(Number)
  return year && month && day && month <= 12 && day <= getDaysInOneMonth(year, month)
    ? [String(year), twoDigits(month), twoDigits(day)]
    : [String(now.getFullYear()), twoDigits(now.getMonth() + 1), twoDigits(now.getDate())]
}

/** Dates are written without leading zeros. */
export const dateText = (picked: string[]) => picked.map(Number).join('-')

/** Gives times and dates that were left open a value. */
export function fillTimes(list: FormField[], now: Date) {
  for (const field of list) {
    if (valueOf(field)) continue
    if (field.type === 'time') field.default = '00:00'
    if (field.type === 'date') field.default = dateText(dateOf('', now))
  }
}
