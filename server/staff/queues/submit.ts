/*
 * Lets simulated people hand in things for the staff to decide, one function for each kind, found
 * by its name in submissions. Most pick somebody from db.crowd who has nothing of that kind
 * waiting or who meets its condition, and then call the function of the feature concerned. The
 * cover, the report and the invitation are written into the database directly. When nobody fits,
 * the call is refused with NOBODY_LEFT and nothing is handed in.
 */
import type { SessionUser } from '@protocol/auth'
import { addRequest } from '../../accountRequests/requests'
import { makeInvitation } from '../../agencies/invitations'
import { peopleWithoutAgency } from '../../agencies/sampleInvitations'
import { askToMove } from '../../agencies/transfers'
import { submitPicture } from '../../auth/approvals'
import { submitNickname } from '../../auth/nicknames'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { shortName } from '../../core/shortName'
import { submitApplication } from '../../creator/applications'
import { invent } from '../../feed/invent'
import { publish } from '../../feed/posts'
import { makeReport } from '../../feed/reports'
import { complaints } from '../../feed/sampleReports'
import { agencyOf } from '../../people/agencies'
import { addEmoji } from '../../room/chat/personalEmojis'
import { anyOf } from '../../room/guests'
import { submitBackground } from '../../room/looks/backgrounds'

/** Somebody simulated who may hand in something now. */
const somebody = ({ db }: Service, isFree: (user: SessionUser) => boolean = () => true): SessionUser =>
  anyOf([...db.crowd.values()].filter(isFree)) ?? refuse('NOBODY_LEFT', 'Everybody has something waiting already.')

const nicknames = {
  first: ['Gece', 'Deniz', 'Rüzgar', 'Melodi', 'Kedi', 'Yıldız', 'Şeker', 'Fırtına'],
  last: ['Kuşu', 'Sesi', 'Kralı', 'Avcısı', 'Prensi', 'Perisi'],
}

/**
 * Picks one of four addresses; the blurred one and the photo carry the short name of the user, the
 * other two are the same for everybody.
 */
const pictureOf = (user: SessionUser): string =>
  anyOf([
    ...['/art/support/cat.webp', '/art/support/links.webp', `/art/blurred/cafe_${shortName(user)}.webp`],
    `/art/photo/${anyOf(['beach', 'garden', 'roof'])}_${shortName(user)}.webp`,
  ]) ?? ''

function post(service: Service, kind?: 'train' | 'photos'): void {
  const { clock, db } = service
  const made = invent(db, somebody(service)._id, clock.now(), { kind, photos: 3 })
  // approvalStatus has to come after the spread, so that it wins over whatever the invented post
  // brought along.
  publish(service, { ...made, approvalStatus: 'pending' })
}

function move(service: Service, transferType: 'normal' | 'abnormal'): void {
  const { agencies, agencyTransfers } = service.db
  // Counts every transfer in the map, whatever its status, so nobody whose earlier transfer is
  // still kept there is chosen again.
  const asking = new Set([...agencyTransfers.values()].map(({ broadcasterId }) => broadcasterId))
  // Both conditions matter: somebody without an agency has nothing to leave, and somebody who has
  // asked would ask twice.
  const { _id } = somebody(service, (user) => !asking.has(user._id) && agencyOf(service.db, user._id) !== undefined)
  const from = agencyOf(service.db, _id)?._id ?? ''
  // The first agency in the map's order that is not the present one; a move to the same agency
  // would be no move.
  const to = [...agencies.keys()].find((id) => id !== from) ?? ''
  const reason = 'Burada kimse sorularıma cevap vermiyor.'
  // Starts at 'pending_admin', so it is the staff's turn at once.
  askToMove(service, {
    ...{ broadcasterId: _id, from, to, transferType, reason },
    ...{ contractType: 'approved', status: 'pending_admin' },
  })
}

/** What simulated people hand in, for the staff to decide. */
export const submissions = {
  post: (service) => post(service),
  'post with pictures': (service) => post(service, 'photos'),
  'post with a video': (service) => post(service, 'train'),
  picture(service) {
    // The time of the waiting picture serves as the mark: whoever has one is passed over.
    const user = somebody(service, ({ pendingProfilePictureAt }) => !pendingProfilePictureAt)
    submitPicture(service, user, pictureOf(user))
  },
  nickname(service) {
    // Two words and a number from 0 to 9999: when Math.random gives 0.5, the name may be
    // 'GeceKuşu5000'. Names can repeat, only rarely.
    const name = `${anyOf(nicknames.first)}${anyOf(nicknames.last)}${Math.floor(Math.random() * 10_000)}`
    submitNickname(
      service,
      somebody(service, ({ pendingNickname }) => !pendingNickname),
      name,
    )
  },
  cover({ clock, db }) {
    // Only rooms whose host is simulated are taken, so no real person's room gets a cover they
    // never chose.
    const free = [...db.rooms.values()].filter(({ host, pendingCover }) => !pendingCover && db.crowd.has(host._id))
    const room = anyOf(free) ?? refuse('NOBODY_LEFT', 'Every room has a cover waiting.')
    // The image waits beside the room's present cover, which stays untouched until somebody
    // decides.
    room.pendingCover = { image: pictureOf(room.host), since: clock.now() }
  },
  background(service) {
    // Only those with VIP level 4 or more are asked; a missing vip counts as 0.
    const user = somebody(service, ({ vip }) => (vip?.level ?? 0) >= 4)
    submitBackground(service, user, `/art/tall/${anyOf(['snow', 'stage', 'roof'])}_${shortName(user)}.webp`)
  },
  emoji: (service) =>
    addEmoji(service, somebody(service)._id, `/art/emoji/${anyOf(['1f92a', '1f47b', '1f921', '1f48b'])}.webp`, true),
  report(service) {
    const [category, reason] = anyOf(complaints) ?? ['other', '']
    const { _id: fromId } = somebody(service)
    // Picked after the reporter and never the same person, as nobody reports themselves.
    const { _id: aboutId } = somebody(service, ({ _id }) => _id !== fromId)
    // Put at the front, because waitingReports reverses the list and counts on the newest coming
    // first.
    service.db.reports.unshift(makeReport({ at: service.clock.now(), fromId, aboutId, category, reason }))
  },
  application(service) {
    // Somebody without the businessRoles field counts as having no role yet, and so may apply.
    const user = somebody(service, ({ businessRoles = [] }) => businessRoles.length === 0)
    submitApplication(service, {
      userId: user._id,
      role: 'coindealer',
      values: { company: `${user.username} Ticaret` },
    })
  },
  'user request': (service) => {
    const { _id: userId, email = '' } = somebody(service)
    addRequest(service.db, {
      userId,
      email,
      type: 'data_export',
      reason: 'Verilerimi istiyorum.',
      at: service.clock.now(),
    })
  },
  invitation({ clock, db }) {
    const [agency, to] = [anyOf([...db.agencies.values()]), anyOf(peopleWithoutAgency(db))]
    // The return lets TypeScript know that both the agency and the person exist from here on.
    if (!agency || !to) return refuse('NOBODY_LEFT', 'Everybody is in an agency.')
    // The invited person has already said yes, so only the decision of the staff is open.
    const state = { userStatus: 'accepted', finalStatus: 'pending_admin' } as const
    const invitation = makeInvitation(agency, to, clock.now(), { as: 'broadcaster' }, state)
    db.agencyInvitations.set(invitation._id, invitation)
  },
  transfer: (service) => move(service, 'normal'),
  'abnormal transfer': (service) => move(service, 'abnormal'),
} satisfies Record<string, (service: Service) => void>

/**
 * A union of the exact names above. It works because the object uses satisfies; a Record<string,
 * ...> annotation would widen this to string.
 */
export type Submission = keyof typeof submissions
