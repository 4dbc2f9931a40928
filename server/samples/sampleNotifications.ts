/*
 * Fills three inboxes with sample notifications. The first is a long mixed list; the other two are
 * drawn from the contract changes and transfers in the db, which have to be there before. News is
 * put in order first, and its place then decides how old it is, except in the last inbox, where
 * all of it is two hours old. In the long list the place also decides what is read.
 */
import type { AppNotification } from '@protocol/notifications'
import { newsOfChange } from '../agencies/contracts'
import { invitationsFor, newsOfInvitation } from '../agencies/invitations'
import { newsOfTransfer } from '../agencies/transfers'
import type { Db } from '../core/db'
import { makeNotification, type News } from '../notifications/notify'
import { isByPerson, type SampleType, sampleNews, sampleTypes } from '../notifications/sampleNews'
import { findAgency } from '../people/agencies'
import { idOf } from '../people/samplePeople'

const SECOND = 1000
const HOUR = 3600 * SECOND
const NEWEST = 10 * SECOND
const OLDEST = 60 * 24 * HOUR
const COUNT = 60
/** Of twelve, five wait to be read. */
const UNREAD = 5

/** By their place in the list: two on each of its pages. */
const byCan = new Map<number, SampleType>([
  [3, 'follow'],
  [14, 'chat_image'],
  [22, 'like_post'],
  [37, 'gift_received'],
  [45, 'chat_message'],
  [58, 'friend_accepted'],
])
const others: SampleType[] = ['like_post', 'like_post', 'follow', 'chat_voice']

/**
 * Sorting by id instead of by name mixes the types, yet gives the same order for the same ids. The
 * list passed in stays as it was.
 */
const inAnyOrder = <Item extends string>(items: Item[]): Item[] =>
  items.toSorted((one, other) => idOf(one).localeCompare(idOf(other)))

/** Ayşe's inbox holds everything that people can be told of. */
function newsForAyse(db: Db): News[] {
  const ayse = idOf('ayse')
  // Some of her followers have asked to be friends, too.
  const people = [...db.crowd.keys()].slice(-110, -80)
  // The types in byCan are put in further down at fixed places, and invitations are taken from the
  // db.
  const usual = sampleTypes.filter((type) => type !== 'agency_invitation_ready' && ![...byCan.values()].includes(type))
  // pop takes people away from the end, so nobody sends twice. There are at most 30 of them; after
  // that the sender is undefined.
  const news = inAnyOrder(usual)
    .concat(others)
    .map((type): News => ({ ...sampleNews(db, ayse, type), from: isByPerson(type) ? people.pop() : undefined }))
  const invitations = invitationsFor(db, ayse).map((invitation) => newsOfInvitation(db, invitation))
  // Comes before the fixed places are filled, so the first invitation moves from index 6 to 7 when
  // the entry for 3 goes in.
  news.splice(6, 0, ...invitations)
  // The places have to rise, as they do in the map: each insertion pushes what is behind it one
  // further, so filling 14 before 3 would leave that entry at 15.
  for (const [place, type] of byCan) news.splice(place, 0, { ...sampleNews(db, ayse, type), from: idOf('can') })
  return news
}

export function sampleNotifications(db: Db, now: number): Db['notifications'] {
  const ayse = newsForAyse(db).map((news, i): AppNotification => {
    // Ages grow by the same factor at each step, about 1.25: 10 seconds for the first, some two
    // hours halfway, 60 days at index 59. A longer list would go past OLDEST.
    const age = NEWEST * (OLDEST / NEWEST) ** (i / (COUNT - 1))
    // Indexes 0 to 4, 12 to 16 and so on are unread, which makes 25 in a list of 60.
    return { ...makeNotification(db, news, now - age), isRead: i % 12 >= UNREAD }
  })

  const agency = findAgency(db, idOf('Yıldız Ajansı'))
  /** Of other contracts that one side wishes for. */
  const wishesOf = (side: 'owner' | 'broadcaster', from: string[]) =>
    from.flatMap((id) => {
      const { change } = agency.broadcasters.get(id) ?? {}
      // Somebody with no wish, or with one from the other side, gives an empty list, which flatMap
      // drops.
      return change?.by === side ? newsOfChange(agency, id, side, change.to) : []
    })
  // Whoever goes to the staff at once asks no owner.
  const asked = [...db.agencyTransfers.values()].filter(({ transferType }) => transferType === 'normal')
  const forZeynep = [
    ...asked.map((transfer) => newsOfTransfer(db, transfer)),
    ...wishesOf('broadcaster', [...agency.broadcasters.keys()]),
  ]
  // Transfers come before wishes, so they are the newer ones: the first entry is one hour old, the
  // second two.
  const zeynep = forZeynep.map((news, i) => makeNotification(db, news, now - (i + 1) * HOUR))
  const deniz = wishesOf('owner', [idOf('deniz')]).map((news) => makeNotification(db, news, now - 2 * HOUR))
  return new Map([
    [idOf('ayse'), ayse],
    [idOf('zeynep'), zeynep],
    [idOf('deniz'), deniz],
  ])
}
