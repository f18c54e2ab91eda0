import type { BookField, BookOption } from '@/shell/api/book'
import type { FormField } from '@/shell/api/records/checkout'
import { isOn, listOf } from '@/shell/utils'

/** The form of a booking keeps options where other forms keep the value, and marks no field: the mall alone judges it. */

const holdsOptions = (value: BookField['default']): value is BookOption[] =>
  !!value && typeof value === 'object'

export const fieldsOf = (form_list: BookField[]): FormField[] =>
  form_list.map(({ default: value, ...field }) => ({
    ...field,
    required: 0,
    ...(holdsOptions(value)
      ? {
          default_list: listOf(value).map(({ name, is_selected }) => ({
            name,
            is_selected: Number(is_selected),
          })),
        }
      : { default: value }),
  }))

/** The form as the mall gave it, with what was entered since. */
export const filledForm = (form_list: BookField[], fields: FormField[]): BookField[] =>
  form_list.map((field, at) => {
    const { default: value, default_list } = fields[at]!
    const options = field.default
    if (!holdsOptions(options)) return { ...field, default: value }
    const isSelected = (place: number) => isOn(default_list?.[place]?.is_selected)
    return {
      ...field,
      default: listOf(options).map((each, place) => ({ ...each, is_selected: isSelected(place) })),
    }
  })
