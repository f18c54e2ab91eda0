import { hasChoices } from '@/checkout/orderForm'
import type { BookField, BookOption } from '@/shell/api/book'
import type { FormField } from '@/shell/api/records/checkout'
import { isEmpty, isOn, listOf } from '@/shell/utils'

/** The form of a booking keeps options where other forms keep the value, and marks no field: the mall alone judges it. */

function fieldOf({ default: value, ...told }: BookField): FormField {
  const field = { ...told, required: 0 }
  // The mall may write an empty text as an empty list, too.
  if (isEmpty(value) && !hasChoices(field)) return { ...field, default: '' }
  if (value && typeof value !== 'object') return { ...field, default: value }
  const options = listOf(value as BookOption[])
  return {
    ...field,
    default_list: options.map(({ name, is_selected }) => ({ name, is_selected: Number(is_selected) })),
  }
}
export const fieldsOf = (form_list: BookField[]) => form_list.map(fieldOf)

/** The form as the mall gave it, with what was entered since. */
export const filledForm = (form_list: BookField[], fields: FormField[]): BookField[] =>
  form_list.map((field, at) => {
    const entered = fields[at]!
    if (JSON.stringify(entered) === JSON.stringify(fieldOf(field))) return field
    if (!entered.default_list) return { ...field, default: entered.default }
    const chosen = listOf(entered.default_list).map(({ is_selected }) => isOn(is_selected))
    const options = listOf(field.default as BookOption[])
    return { ...field, default: options.map((each, place) => ({ ...each, is_selected: chosen[place]! })) }
  })
