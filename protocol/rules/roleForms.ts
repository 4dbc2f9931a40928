import type { RoleField, RoleValues } from '../creators'

/** What is wrong with an answer, as the words of the form call it. */
export type FieldProblem = { key: 'fieldRequired' | 'pleaseUpload' } | { key: 'minCharsRequired'; count: number }

const known = /^(text|email|tel|number|url|password|textarea|date|dropdown|radio|checkbox|file)$/

function problemOf({ type = '', validation }: RoleField, value: RoleValues[string]): FieldProblem | undefined {
  const { length } = String(value ?? '')
  const shortest = validation?.minLength ?? 0
  if (length < shortest) return { key: 'minCharsRequired', count: shortest }
  if (type === 'file') return value ? undefined : { key: 'pleaseUpload' }
  const isAnswered = type === 'checkbox' ? Array.isArray(value) && value.length > 0 : String(value ?? '').trim() !== ''
  return isAnswered ? undefined : { key: 'fieldRequired' }
}

/** By the names of the fields. Nobody has to answer what they can't see, or what their app doesn't know. */
export const brokenFields = (fields: readonly RoleField[], values: RoleValues): Record<string, FieldProblem> =>
  Object.fromEntries(
    fields
      .filter(({ isVisible, required, type = '' }) => required && isVisible !== false && known.test(type))
      .flatMap((field) => {
        const problem = problemOf(field, values[field.name])
        return problem ? [[field.name, problem]] : []
      }),
  )
