import { type ALL_STAFF_AREAS, type StaffRights, staffRights } from '@protocol/rules/staffRights'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'

type StaffArea = (typeof ALL_STAFF_AREAS)[number]

/** `route` for calls that only part of the staff may make: `gate(service, worksIn('rooms'))('GET /admin/…', …)`. */
export const gate =
  ({ route }: Pick<Service, 'route'>, mayPass: (rights: StaffRights) => boolean): Service['route'] =>
  (name, answer, options) =>
    route(
      name,
      (call) => {
        if (!mayPass(staffRights(call.user))) refuse('NO_PERMISSION', 'Bunun için yetkin yok.', 403)
        return answer(call)
      },
      options,
    )

/** Whoever works in one of these areas. */
export const worksIn =
  (...areas: StaffArea[]) =>
  (rights: StaffRights): boolean =>
    areas.some((area) => rights.areas.includes(area))
