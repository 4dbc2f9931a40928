import type { ListedAgency, RoleField, RoleForm, RoleValues, WantedRole } from '@protocol/creator'
import type { RouteBody } from '@protocol/routes'
import type { FieldProblem } from '@protocol/rules/roleForms'
import { numberOf, recordsIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'

const visible = (fields: RoleForm['fields'] | readonly RoleField[]): RoleField[] =>
  recordsIn(fields).filter(({ name, isVisible }) => name && isVisible !== false)

/** A form without steps has one. */
export const stepsOf = ({ totalSteps, fields }: RoleForm): number =>
  Math.max(1, totalSteps ?? Math.max(1, ...visible(fields).map(({ step = 1 }) => step)))

/** What is asked on this step, in its order. */
export const fieldsOfStep = ({ fields }: RoleForm, step: number): RoleField[] =>
  visible(fields)
    .filter((field) => (numberOf(field.step) || 1) === step)
    .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))

const textOf = (value: RoleValues[string]): string => (typeof value === 'string' ? value : '')

/** Only what people could see and have answered goes out. */
export function toApplication(
  requestedRole: WantedRole,
  fields: readonly RoleField[],
  values: RoleValues,
  agency: ListedAgency | undefined,
): RouteBody<'POST /economy/role/apply'> {
  const names = new Set(visible(fields).map(({ name }) => name))
  const applicationData = Object.fromEntries(
    Object.entries(values).filter(([name, value]) => names.has(name) && value !== undefined),
  )
  if (requestedRole === 'broadcaster') {
    const { _id, agencyId, agencyName } = agency ?? {}
    return { requestedRole, applicationData, agencyInfo: { _id, agencyId, agencyName } }
  }
  if (requestedRole === 'coindealer') return { requestedRole, applicationData, agencyInfo: null }
  const { agencyName, description, logo } = values
  return {
    requestedRole,
    applicationData,
    agencyInfo: { agencyName: textOf(agencyName), description: textOf(description), logo: textOf(logo) },
  }
}

type Words = Translate<'screens'>

export function problemText(
  t: Words,
  { label = '' }: RoleField,
  problem: FieldProblem | undefined,
): string | undefined {
  if (!problem) return undefined
  if (problem.key === 'minCharsRequired') return t('creator.minCharsRequired', { count: problem.count })
  return t(`creator.${problem.key}`, { label })
}
