/*
 * Takes applications for a role from the form to the decision. `apply` checks a wish against the
 * form of its role and hands it to `submitApplication`, which stores it in `db.applications` as
 * pending. `decideApplication` later settles it: a yes sets the role and, depending on the
 * application, a place in an agency or a new agency. Both outcomes notify the applicant and end
 * with the uploaded proofs being deleted. `applicationRecord` is the shape that apps get, without
 * the answers.
 */
import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { ListedAgency, RoleApplication, RoleForm, RoleValues, WantedRole } from '@protocol/creator'
import type { RouteBody } from '@protocol/routes'
import { brokenFields } from '@protocol/rules/roleForms'
import { agencyCalled } from '../agencies/moves'
import { tellOfNewcomer } from '../agencies/tellOfNewcomer'
import type { Db } from '../core/db'
import { latestFirst } from '../core/latestFirst'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { ownProof } from '../files/proofs'
import { saveFile } from '../files/saveFile'
import { notify } from '../notifications/notify'
import { type Agency, agencyOf, findAgency, joinAsBroadcaster, newAgency } from '../people/agencies'
import { setRole } from '../people/roles'

/**
 * `status` starts as pending, and `decideApplication` refuses to decide it a second time. `notes`
 * and `reviewedAt` are missing on a new application until that decision fills them in.
 */
export type Application = {
  _id: string
  userId: string
  role: WantedRole
  values: RoleValues
  /** Which one a broadcaster wants to join. */
  agencyId?: string
  at: number
  status: 'pending' | 'approved' | 'rejected'
  notes?: string
  reviewedAt?: number
}

declare module '../core/db' {
  interface Db {
    roleForms: Record<WantedRole, RoleForm>
    applications: Map<string, Application>
  }
}

/**
 * The `hasOwn` check keeps inherited names out: "constructor" is found on a plain object, yet it
 * is no role and gets the 404.
 */
export const formFor = ({ roleForms }: Db, role: string): RoleForm =>
  (Object.hasOwn(roleForms, role) && roleForms[role as WantedRole]) ||
  refuse('FORM_NOT_FOUND', 'Nobody can apply for this role.', 404)

/** The newest first. */
export const applicationsOf = ({ applications }: Db, userId: string): Application[] =>
  latestFirst([...applications.values()].filter((each) => each.userId === userId))

const isFile = ({ type }: { type?: string }) => type === 'file'

/**
 * Nothing is stored until all checks have passed, so a refused wish leaves no trace and can be
 * sent again. An unknown role ends in `formFor` before anything else is looked at.
 */
export function apply(service: Service, user: SessionUser, wish: RouteBody<'POST /economy/role/apply'>): void {
  const { db } = service
  const { agencyInfo, applicationData: values = {}, requestedRole: role } = wish
  const fields = formFor(db, role).fields ?? []
  if (user.businessRoles?.includes(role)) refuse('ROLE_HELD', 'You have this role already.', 409)
  // Only a pending application for the same role blocks a new one. After a rejection somebody may
  // apply again, and applications for different roles can wait side by side.
  if (applicationsOf(db, user._id).some((each) => each.role === role && each.status === 'pending')) {
    refuse('APPLICATION_PENDING', 'Your earlier application is still under review.', 409)
  }
  // Only the first broken field is reported. The message uses its label, or its name if the form
  // gives no label, while `data.field` carries the name.
  const [broken] = Object.keys(brokenFields(fields, values))
  const label = fields.find(({ name }) => name === broken)?.label ?? broken
  if (broken) refuse('VALIDATION_ERROR', `Please look at "${label}" again.`, 400, { field: broken })
  // A file field holds a reference to an upload, and it has to be one of this user's own proofs.
  // File fields left empty pass here; whether they may be empty is up to `brokenFields`.
  if (fields.some((field) => isFile(field) && values[field.name] && !ownProof(db, user._id, values[field.name]))) {
    refuse('VALIDATION_ERROR', 'Please upload your photos again.')
  }
  // `agencyInfo` may be null, since spreading null gives an empty object. The agency's id is taken
  // from `_id` first, then from `agencyId`.
  const { _id, agencyId } = { ...agencyInfo } as ListedAgency
  // For other roles the agency is dropped, even if the app sent one. This matters later, because
  // `decideApplication` takes an `agencyId` as a wish to join.
  const wanted = role === 'broadcaster' ? agencyCalled(db, _id ?? agencyId)._id : undefined
  submitApplication(service, { userId: user._id, role, values, agencyId: wanted })
}

/**
 * Stores without checking, so callers have to make sure that the role and the values fit.
 */
export function submitApplication(
  { clock, db }: Service,
  wish: Pick<Application, 'userId' | 'role' | 'values' | 'agencyId'>,
): void {
  const _id = randomUUID()
  db.applications.set(_id, { ...wish, _id, at: clock.now(), status: 'pending' })
}

/** Gives somebody their place in the agency. */
function joinAgency(service: Service, agency: Agency, userId: string): void {
  joinAsBroadcaster(service.db, agency, userId, { contractType: 'approved', joinedAt: service.clock.now() })
  tellOfNewcomer(service, agency, userId)
}

/**
 * The code follows from the number of agencies before this one is added: with 12 of them it is
 * AG1013. An empty `agencyName` falls back to the person's username.
 */
function foundAgency({ clock, db }: Service, { userId, values }: Application): Agency {
  const agency = newAgency({
    _id: randomUUID(),
    code: `AG${1001 + db.agencies.size}`,
    name: String(values.agencyName || db.people.get(userId)?.username),
    description: String(values.description ?? ''),
    ownerId: userId,
    createdAt: clock.now(),
  })
  db.agencies.set(agency._id, agency)
  return agency
}

/** The staff's word on an application. A yes gives the role, and what belongs to it. */
export async function decideApplication(service: Service, id: string, isApproved: boolean, notes = ''): Promise<void> {
  // Up to the saving of a logo nothing here is awaited, so of two decisions on one application the
  // second finds it already decided.
  const { clock, db } = service
  const application = db.applications.get(id) ?? refuse('APPLICATION_NOT_FOUND', 'There is no such application.', 404)
  const { agencyId, role, status, userId, values } = application
  if (status !== 'pending') refuse('ALREADY_DECIDED', 'Bu başvuru zaten sonuçlandı.', 409)
  if (isApproved) {
    // They may have joined an agency while the application waited. This has to come before any
    // change, so that a refusal leaves the application pending and their present agency as it was.
    if (agencyId && agencyOf(db, userId)) refuse('ALREADY_BROADCASTER', 'Bu arada bir ajansa katıldı.', 409)
    if (agencyId) joinAgency(service, findAgency(db, agencyId), userId)
    setRole(db, userId, role, true)
  }
  Object.assign(application, { status: isApproved ? 'approved' : 'rejected', notes, reviewedAt: clock.now() })
  const i18nParams = { role, reason: notes }
  notify(
    service,
    userId,
    isApproved
      ? { type: 'role_change_approved', i18nKey: 'roleApproved', i18nParams }
      : { type: 'role_change_rejected', i18nKey: 'roleRejected', i18nParams },
  )

  if (isApproved && role === 'agency_owner') {
    // `foundAgency` gives back the very object that it stored, so setting `logo` on it below is
    // enough. The logo is saved before the proofs are deleted, as it is one of them.
    const agency = foundAgency(service, application)
    const logo = ownProof(db, userId, values.logo)
    // From now on everybody may see it.
    if (logo) agency.logo = await saveFile(logo, ['image'])
  }
  // Nobody needs the photos any longer.
  for (const value of Object.values(values)) db.proofs.delete(String(value))
}

export const applicationRecord = ({ _id, at, notes, reviewedAt, role, status }: Application): RoleApplication => ({
  ...{ _id, requestedRole: role, status, reviewNotes: notes },
  createdAt: new Date(at).toISOString(),
  reviewedAt: reviewedAt === undefined ? undefined : new Date(reviewedAt).toISOString(),
})
