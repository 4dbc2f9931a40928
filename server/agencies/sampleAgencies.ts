/*
 * Builds the agencies and transfers that the sample data starts with. sampleAgencies takes people
 * from the front of one shared list, step by step, so that nobody taken gets a second place, and
 * then gives everybody their roles. sampleTransfers needs its result in db.agencies and relies on
 * the order there: Zeynep's agency first, the one she assists second. All times are counted back
 * from now, so the data looks equally fresh at every start.
 */
import type { Db } from '../core/db'
import { utcDay } from '../core/utcPeriods'
import { type Agency, type Assistant, type Broadcaster, newAgency } from '../people/agencies'
import { setRole } from '../people/roles'
import { idOf } from '../people/samplePeople'
import type { Transfer } from './transfers'

const HOUR = 3_600_000
const DAY = 24 * HOUR

/** Without people of their own so far. The last one is so old that it has no second id, and no emblem. */
const others = [
  'İSTANBUL SESLERİ',
  'Ege Rüzgârı',
  'Kuzey Işığı',
  'Gökkuşağı Yayıncılık',
  'Bosphorus Talents',
  'Karadeniz Dalgası',
  'Stimmen von Berlin',
  'أصوات بغداد',
  'Çığlık Medya',
  'Anadolu Mikrofonu',
]

/** What some are asking for, by their place in the list. Everybody else has a contract and no wish. */
const changes: Record<number, Broadcaster['change']> = {
  0: { by: 'owner', to: 'free' },
  3: { by: 'broadcaster', to: 'approved' },
  6: { by: 'broadcaster', to: 'free' },
  9: { by: 'owner', to: 'approved' },
}
/**
 * The one broadcaster at this place has neither kind of contract. Only a list of at least 23
 * people reaches it.
 */
const WITHOUT_CONTRACT = 22

/** Half of them are free to go. They were found by the owner and the assistants in turn. */
function broadcastersOf(ids: string[], finders: string[], now: number): Agency['broadcasters'] {
  // The place in the list decides everything, so the same ids give the same agency each time.
  return new Map(
    ids.map((id, i): [string, Broadcaster] => {
      // Runs of three: places 0 to 2 are approved, 3 to 5 free, 6 to 8 approved again. The wishes
      // in changes depend on this, as places 0 and 6 ask for 'free' and 3 and 9 for 'approved'.
      // With another pattern some would ask for what they have. Place 0 joined 120 days ago, place
      // 10 joined 90 days ago.
      const contractType = i === WITHOUT_CONTRACT ? undefined : i % 6 < 3 ? 'approved' : 'free'
      return [id, { contractType, joinedAt: now - (120 - 3 * i) * DAY, invitedBy: finders[i % finders.length] }]
    }),
  )
}

/** Zeynep's, one that she assists, and more to choose from. */
export function sampleAgencies(db: Db, now: number): Db['agencies'] {
  // A copy, so the splices below leave the crowd itself alone. It gives up 1 owner, 3 assistants,
  // 23 and 11 broadcasters, and its next 10 become owners: 48 in all, so the crowd has to hold
  // 348. With fewer, ids would be missing or empty.
  const free = [...db.crowd.keys()].slice(300)
  const [zeynep, deniz, [ownerOfAy = '']] = [idOf('zeynep'), idOf('deniz'), free.splice(0, 1)]
  // Shares of 25, 50 and 75 percent, joined 200, 160 and 120 days ago.
  const assistants = free
    .splice(0, 3)
    .map((id, i): [string, Assistant] => [id, { commissionShare: 25 * (i + 1), joinedAt: now - (200 - 40 * i) * DAY }])

  // Deniz has to stay first among the broadcasters: the wish at place 0 goes to her, and so does
  // the first place among the approved ones in sampleTransfers. With four finders, Zeynep gets
  // places 0, 4, 8 and so on.
  const yildiz = newAgency({
    _id: idOf('Yıldız Ajansı'),
    code: 'AG1001',
    name: 'Yıldız Ajansı',
    description: 'Her pazar 20.00’de ekip toplantısı. Yeni yayıncılar için ücretsiz ses eğitimi var ✨',
    ownerId: zeynep,
    createdAt: now - 700 * DAY,
    broadcasters: broadcastersOf([deniz, ...free.splice(0, 23)], [zeynep, ...assistants.map(([id]) => id)], now),
    assistants: new Map(assistants),
  })
  // Places that aren't in changes get undefined, which means no wish.
  for (const [i, broadcaster] of [...yildiz.broadcasters.values()].entries()) broadcaster.change = changes[i]
  // At noon: all she was given since that evening counts.
  Object.assign(yildiz.broadcasters.get(deniz) ?? {}, { joinedAt: utcDay(now).startsAt - 8.5 * DAY })

  // Zeynep is one of four finders, so places 0, 4 and 8 of the 11 are her recruits.
  const ay = newAgency({
    _id: idOf('Ay Ajansı'),
    code: 'AG1002',
    name: 'Ay Ajansı',
    ownerId: ownerOfAy,
    createdAt: now - 400 * DAY,
    broadcasters: broadcastersOf(free.splice(0, 11), [zeynep, ownerOfAy, ownerOfAy, ownerOfAy], now),
    assistants: new Map([[zeynep, { commissionShare: 50, joinedAt: now - 300 * DAY }]]),
  })
  // The people left in free are only read by place now, one owner for each name. Codes run from
  // AG1003 to AG1011, and the tenth agency has none.
  const more = others.map((name, i) => {
    const isOldest = i === others.length - 1
    return newAgency({
      _id: idOf(name),
      code: isOldest ? undefined : `AG${1003 + i}`,
      name,
      ownerId: free[i] ?? '',
      createdAt: now - (300 - 20 * i) * DAY,
      ...(isOldest && { logo: undefined }),
    })
  })
  // Keep these two in front: sampleTransfers and sampleInvitations take the first two agencies of
  // the map without looking at their names.
  const all = [yildiz, ay, ...more]
  for (const agency of all) giveRoles(db, agency)
  return new Map(all.map((agency) => [agency._id, agency]))
}

/**
 * Runs once for each agency, so roles add up: Zeynep becomes an owner through the first and an
 * assistant through the second.
 */
function giveRoles(db: Db, { assistants, broadcasters, ownerId }: Agency): void {
  setRole(db, ownerId, 'agency_owner', true)
  for (const id of assistants.keys()) setRole(db, id, 'agency_assistant', true)
  for (const id of broadcasters.keys()) setRole(db, id, 'broadcaster', true)
}

/** Deniz wants to leave Zeynep, and somebody else would like to join her. Two more wait for the staff. */
export function sampleTransfers({ agencies }: Db, now: number): Db['agencyTransfers'] {
  const [yildiz, ay] = [...agencies.values()] as [Agency, Agency]
  // The first free one is at place 3. A free contract fits the status 'pending_new_agency' below,
  // which is where firstToAnswer would start it.
  const [joining = ''] = [...ay.broadcasters].find(([, { contractType }]) => contractType === 'free') ?? []
  const bound = [...yildiz.broadcasters].filter(([, { contractType }]) => contractType === 'approved')
  // The place counts among the approved only, which sit at 0, 1, 2, 6, 7 and so on. So 2 is the
  // broadcaster at place 2 and 4 the one at place 7. Neither is Deniz, who has a transfer already,
  // and neither has a wish for another contract.
  const waiting = (place: number, transferType: Transfer['transferType'], reason: string, hours: number): Transfer => ({
    ...{ _id: idOf(`transfer ${place}`), from: yildiz._id, to: ay._id, contractType: 'approved' },
    ...{ broadcasterId: bound[place]?.[0] ?? '', transferType, reason, at: now - hours * HOUR },
    status: 'pending_admin',
  })
  const all: Transfer[] = [
    {
      _id: idOf('transfer of Deniz'),
      broadcasterId: idOf('deniz'),
      from: yildiz._id,
      to: ay._id,
      transferType: 'normal',
      contractType: 'approved',
      reason: 'Ay Ajansı benim şehrimde.',
      at: now - HOUR,
      status: 'pending_owner',
    },
    {
      _id: idOf('transfer to Yıldız'),
      broadcasterId: joining,
      from: ay._id,
      to: yildiz._id,
      transferType: 'normal',
      contractType: 'free',
      reason:
        'Yayın saatleri bana daha uygun. Gündüz çalışıyorum ve akşamları kızımla vakit geçirmek istiyorum. ' +
        'Şimdiki ajansımda geç saatlere kadar yayında kalmam bekleniyor. Sizde iki arkadaşım var, ikisi de çok memnun.',
      at: now - 2 * HOUR,
      status: 'pending_new_agency',
    },
    waiting(2, 'normal', 'Arkadaşlarımın hepsi orada.', 5),
    waiting(4, 'abnormal', 'Ajans sahibi üç haftadır mesajlarıma cevap vermiyor ve payımı göndermedi.', 30),
  ]
  return new Map(all.map((transfer) => [transfer._id, transfer]))
}
