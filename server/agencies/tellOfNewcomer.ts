import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import type { Agency } from '../people/agencies'

/** For an owner who has a new broadcaster by the staff's word. */
export const tellOfNewcomer = (service: Service, { name: agency, ownerId }: Agency, from: string): void =>
  notify(service, ownerId, {
    type: 'invitation_admin_approved',
    from,
    i18nKey: 'broadcasterJoined',
    i18nParams: { agency },
  })
