import type { BookField } from '@/shell/api/book'
import type { FormField } from '@/shell/api/records/checkout'
import { isOn } from '@/shell/utils'

/** The form of a booking keeps options where other forms keep the value, and marks no field: the mall alone judges it. */

export const fieldsOf = (form_list: BookField[]): FormField[] =>
  form_list.map(({ default: value, ...field }) => ({
    ...field,
    required: 0,
    ...(Array.isArray(value)
      ? { default_list: value.map(({ name, is_selected }) => ({ name, is_selected: Number(is_selected) })) }
      : { default: value }),
  }))

/** The form as the mall gave it, with what was entered since. */
export const filledForm = (form_list: BookField[], fields: FormField[]): BookField[] =>
  form_list.map((field, at) => {
    const { default: value, default_list } = fields[at]!
    const options = field.default
    if (!Array.isArray(options)) return { ...field, default: value }
    const isSelected = (place: number) => isOn(default_list?.[place]?.is_selected)
    return { ...field, default: options.map((each, place) => ({ ...each, is_selected: isSelected(place) })) }
  })
