import type { RoleField, RoleValues } from '../creator'

/** What is wrong with an answer, as the words of the form call it. */
export type FieldProblem = { key: 'fieldRequired' | 'pleaseUpload' } | { key: 'minCharsRequired'; count: number }

const written = /^(text|email|tel|number|url|password|textarea|date|file)$/
const chosen = /^(dropdown|radio|checkbox)$/

/** Has a list of its own, whatever options come along. */
export const isCountry = ({ name, label, type }: RoleField): boolean =>
  (type === 'dropdown' || type === 'text') && /country/i.test(`${name} ${label}`)

/** Not so with a type from the future, or when there is nothing to choose from. */
export const canBeAnswered = (field: RoleField): boolean => {
  const { type = '', options } = field
  return isCountry(field) || written.test(type) || (chosen.test(type) && Array.isArray(options) && options.length > 0)
}

function problemOf({ type = '', validation }: RoleField, value: RoleValues[string]): FieldProblem | undefined {
  const { length } = String(value ?? '')
  const shortest = validation?.minLength ?? 0
  if (length < shortest) return { key: 'minCharsRequired', count: shortest }
  if (type === 'file') return value ? undefined : { key: 'pleaseUpload' }
  const isAnswered = type === 'checkbox' ? Array.isArray(value) && value.length > 0 : String(value ?? '').trim() !== ''
  return isAnswered ? undefined : { key: 'fieldRequired' }
}

/** By the names of the fields. Nobody has to answer what they can't see, or what can't be answered. */
export const brokenFields = (fields: readonly RoleField[], values: RoleValues): Record<string, FieldProblem> =>
  Object.fromEntries(
    fields
      .filter((field) => field.required && field.isVisible !== false && canBeAnswered(field))
      .flatMap((field) => {
        const problem = problemOf(field, values[field.name])
        return problem ? [[field.name, problem]] : []
      }),
  )
