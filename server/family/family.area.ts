/*
 * Answers the requests that only read families, and seeds the families, their switch and the set
 * of uploaded pictures. A handler picks one family or goes through all of them and hands it to the
 * builders in records, which work out heat, grade and member counts afresh from what is stored.
 * Where the viewer's id is passed along, managers also learn about applications.
 */
import { plainText } from '@/ui/text/plainText'
import { pageOf } from '../core/pages'
import type { Area } from '../core/service'
import { beginningOf, familyOf, findFamily, gradeAt, heatOf } from './families'
import { contributionRows, familyRecord, memberRecords, roomsWith } from './records'
import { sampleFamilies } from './sampleFamilies'

const ON_A_PAGE = '20'
const RANKED = 100

/** What people read of families. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('families', (known) => sampleFamilies(known, clock.now()))
  seed('familySettings', () => ({ isOn: true }))
  seed('familyPictures', () => new Set())

  route('GET /family/me', ({ user }) => {
    // familyOf passes over applications, so somebody who has only applied gets null for both.
    const family = familyOf(db, user._id)
    const role = family?.members.get(user._id)?.role
    return {
      family: family ? familyRecord(db, family, user._id) : null,
      membership: role ? { role } : null,
    }
  })
  route('GET /family/user/:userId', ({ params }) => {
    const family = familyOf(db, params.userId)
    return { family: family ? familyRecord(db, family) : null }
  })
  route('GET /family/:familyId', ({ user, params }) => {
    const family = findFamily(db, params.familyId)
    return { family: familyRecord(db, family, user._id), members: memberRecords(db, family, user._id) }
  })
  route('GET /family/:familyId/rooms', ({ user, params }) => ({
    rooms: roomsWith(db, findFamily(db, params.familyId), user),
  }))
  route('GET /family/:familyId/contribution', ({ params }) => {
    // Whatever isn't 'all', a missing period included, means the last seven days.
    const period = params.period === 'all' ? 'all' : 'weekly'
    return { period, members: contributionRows(service, findFamily(db, params.familyId), period) }
  })

  // By grade, for heat changes while people turn the pages.
  route('GET /family', ({ params }) => {
    const wanted = plainText(params.search ?? '')
    // A family that goes from 2100 to 9000 stays at level 3, and the sort is stable, so equals
    // keep the map's order from page to page.
    const found = [...db.families.values()]
      .filter(({ name }) => plainText(name).includes(wanted))
      .map((family) => ({ family, level: gradeAt(heatOf(family)).level }))
      .sort((one, other) => other.level - one.level)
    const { rows, pagination } = pageOf(found, { page: params.page, limit: ON_A_PAGE })
    return {
      families: rows.map(({ family }) => familyRecord(db, family)),
      hasMore: pagination.hasMore,
      page: Number(params.page) || 1,
    }
  })
  route('GET /family/leaderboard', ({ params }) => {
    const period = params.period === 'all' ? 'all' : 'weekly'
    const since = beginningOf(period, clock.now())
    // Families that earned nothing stay in with 0. Equal scores still get different ranks, in the
    // map's order.
    const families = [...db.families.values()]
      .map((family) => ({ family, score: heatOf(family, since) }))
      .sort((one, other) => other.score - one.score)
      .slice(0, RANKED)
      .map(({ family, score }, place) => ({ ...familyRecord(db, family), rank: place + 1, score }))
    return { period, families }
  })
}
