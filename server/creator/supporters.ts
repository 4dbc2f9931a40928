/*
 * Ranks those who gave to somebody by the coins they spent, a page at a time. Gifts are grouped by
 * the id that may be shown, not by the giver, so a person who gave once openly and once hidden
 * fills two rows, unless they hide now: then both fall under their number.
 */
import type { Supporter } from '@protocol/creator'
import type { Db } from '../core/db'
import { numberedPage } from '../core/pages'
import type { Period } from '../core/periods'
import { isIn } from '../core/utcPeriods'
import { placesBy } from '../rankings/places'
import { hiddenIdOf, isHidden } from '../room/roomUser'
import { giftsTo, sumOf } from '../wallet/diamondBook'
import type { GivenGift } from '../wallet/givenGifts'

/** Who hides, or hid as they gave, goes by a number: name, picture or id would tell who that was. */
function giverOf({ people }: Db, { from, isHidden: wasHidden }: GivenGift): Omit<Supporter, 'totalGifts'> {
  const user = people.get(from)
  // Without a known person there is only the id to show.
  if (!user) return { userId: from }
  if (wasHidden || isHidden(user)) {
    const number = hiddenIdOf(user)
    return { userId: `hidden ${number}`, username: `Hidden User ${number}` }
  }
  const { playerId, profilePicture, username } = user
  return { userId: from, username, playerId: String(playerId), profilePicture }
}

/** Who has spent most on somebody, of all time or within a period. */
export function supportersOf(
  db: Db,
  userId: string,
  period: Period | undefined,
  asked: { page: string; limit: string },
) {
  // Gifts to oneself don't count.
  const gifts = giftsTo(db, userId).filter(({ at, from }) => from !== userId && (!period || isIn(period, at)))
  const keyOf = (gift: GivenGift): string => giverOf(db, gift).userId
  const { rows, pagination } = numberedPage(placesBy(gifts, keyOf), asked)
  const supporters = rows.flatMap(({ key, value }): Supporter[] => {
    const given = gifts.filter((gift) => keyOf(gift) === key)
    // The latest gift, provided that giftsTo lists the oldest first. Name and picture are taken
    // from it.
    const last = given.at(-1)
    if (!last) return []
    return [
      {
        ...giverOf(db, last),
        totalGifts: sumOf(given, ({ quantity }) => quantity),
        lastGiftAt: new Date(last.at).toISOString(),
        totalCoinsSpent: value,
      },
    ]
  })
  return { supporters, pagination }
}
