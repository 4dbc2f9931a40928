/*
 * Builds the sample conversations from the friendships and the crowd in the database, with times
 * counted back from `now`. Scripted or unread messages go in first, then `fill` puts older small
 * talk before them. That order matters, because `fill` counts what is already there and dates back
 * from the first of it. Ids come from names and positions, never from chance.
 */
import type { Db } from '../core/db'
import { giftById } from '../mall/sampleGifts'
import { friendsOf } from '../people/friends'
import { idOf } from '../people/samplePeople'
import { type Conversation, newConversation, type StoredMessage } from './conversations'
import { roomShareText } from './roomShareText'
import { clipOf, film, photoOf, type SentFile } from './sampleMedia'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR
/** 160 messages take ten days. */
const MEETINGS_APART = 15 * HOUR
/**
 * Messages in one meeting, a minute apart.
 */
const AT_ONCE = 8

/** Unread messages by friend: 99 of them, and none is Can's. */
const unreadOfAyse = [38, 21, 12, 9, 7, 5, 3, 2, 1, 1]
/**
 * One a minute, so they reach back two hours.
 */
const UNREAD_FROM_ELIF = 120
/** With Elif, Emre and Ayşe they fill more than two pages. */
const PARTNERS_OF_CAN = 42

/**
 * `fill` steps through these by 5 and `wait` by 7. Neither shares a factor with the 12 lines, so
 * all of them come up before one repeats; a length of 10 or 14 would leave some out.
 */
const smallTalk = [
  'Selam, ne yapıyorsun?',
  'Dün akşam oda çok güzeldi 🎶',
  'Kahve?',
  'Trafikteyim, yarım saate evdeyim',
  '😂😂',
  'O şarkının adı neydi?',
  'Bence ikinci söylediğin daha güzeldi. Bir dahaki sefere gitarı da getir, baştan alırız.',
  'Tamamdır 👍',
  'İyi geceler 🌙',
  'Günaydın ☀️',
  'Bugün çok yoruldum ya',
  'Haklısın',
]

/**
 * `by` is a short name, which `talk` turns into the ids of sender and receiver. Any other field
 * given here overrides what `talk` sets.
 */
type Line = Partial<StoredMessage> & { by: string }

/**
 * A constant, so it must stand above `everyKind`, which calls it while the module loads.
 */
const share = (name: string) => roomShareText({ _id: idOf(name), roomName: name })

/** All that a conversation can hold. */
const everyKind: Line[] = [
  { by: 'can', content: 'Artık arkadaşsınız 🎉\n__SYS__:friends' },
  { by: 'ayse', content: 'Sonunda 🎉' },
  { by: 'can', content: '💜' },
  {
    by: 'ayse',
    content: `Şarkının hikâyesi uzun. ${'O yaz hep aynı sahilde oturur, denize karşı bunu söylerdik. '.repeat(16)}`,
  },
  { by: 'can', content: 'Vaaay' },
  { by: 'can', content: `Ç${'o'.repeat(70)}k güzel` },
  { by: 'ayse', content: 'مساء الخير يا صديقي، كيف كان يومك؟' },
  { by: 'can', content: 'Sözleri burada: https://example.com/sarki-sozleri' },
  { by: 'ayse', content: 'Yarın dokuzda başlıyoruz', isEdited: true },
  { by: 'can', content: 'This message was deleted', isDeleted: true },
  { by: 'ayse', content: share('On İki') },
  { by: 'can', content: 'Sent 3x Rose', gift: giftData('Rose', 3) },
  { by: 'ayse', content: 'Ne incesin 🌹' },
  { by: 'ayse', content: 'Sent 1x Butterflies', gift: giftData('Butterflies', 1) },
  ...[
    'Bak',
    'şimdi',
    'sana',
    'ne',
    'anlatacağım',
    'dün',
    'Berlin’de',
    'metroda',
    'biri',
    'bizim şarkıyı söylüyordu!',
  ].map((content): Line => ({ by: 'can', content })),
  { by: 'ayse', content: 'Yok artık 😮' },
  { by: 'can', content: 'Arkadaşlıktan çıkardı\n__SYS__:unfriended' },
  { by: 'can', content: 'Yanlış tuşa bastım, pardon 🙈' },
  { by: 'ayse', content: 'Fark etmez, buradan yazarsın' },
]

/** Photos, clips and videos, also such as can't be shown. */
const everyFile: Line[] = [
  { by: 'zeynep', ...photoOf('zeynep', 2) },
  { by: 'zeynep', ...photoOf('zeynep', 7, true) },
  { by: 'zeynep', ...photoOf('zeynep_ayse', 1), content: 'Dün geceden 💜' },
  { by: 'ayse', ...clipOf('ayse', 3) },
  { by: 'zeynep', ...clipOf('zeynep', 12) },
  { by: 'ayse', ...clipOf('ayse', 65) },
  { by: 'zeynep', ...film },
  { by: 'zeynep', ...film, media: { ...film.media, originalUrl: '/art/deleted/song.mp4' } },
  { by: 'zeynep', ...film, media: undefined },
]

/**
 * A function declaration, so `everyKind` can call it further up. An unknown gift still gets its
 * id, name and quantity, with the other fields undefined.
 */
function giftData(name: string, quantity: number): StoredMessage['gift'] {
  const { imageUrl, animationUrl, coinPrice, alphaSide } = giftById(idOf(`gift ${name}`)) ?? {}
  const giftId = idOf(`gift ${name}`)
  return { giftId, giftName: name, imageUrl, animationUrl: animationUrl ?? undefined, quantity, coinPrice, alphaSide }
}

/**
 * Adds older messages until there are `count`: people meet, write a few and part again. Their ids stay the same at each
 * start, for phones keep them. `fileOf` gives files in place of words.
 */
export function fill(
  { _id, people, messages }: Conversation,
  count: number,
  before: number,
  fileOf?: (i: number) => SentFile,
): void {
  // Older messages end before the first one there is; an empty conversation counts back from
  // `before` instead.
  const end = messages[0]?.at ?? before
  // Never negative: a conversation that already has `count` messages or more stays as it is.
  const missing = Math.max(0, count - messages.length)
  const older = Array.from({ length: missing }, (_, i): StoredMessage => {
    // Counts back from the newest added message, which has place 0. With 28 scripted lines and a
    // count of 160, 132 are missing; the oldest has place 131 and falls into meeting 17, which is
    // 255 hours back.
    const place = missing - 1 - i
    const meeting = Math.floor(place / AT_ONCE) + 1
    const isFirst = i % 3 > 0
    // The number in the id grows with age, here from 29 for the newest to 160 for the oldest, so a
    // higher count adds ids and keeps the present ones. The file is spread last to replace the
    // words.
    return {
      _id: idOf(`${_id} ${count - i}`),
      from: people[isFirst ? 0 : 1],
      to: people[isFirst ? 1 : 0],
      at: end - meeting * MEETINGS_APART - (place % AT_ONCE) * MINUTE,
      content: smallTalk[(i * 5) % smallTalk.length] ?? '',
      status: 'read',
      ...fileOf?.(i),
    }
  })
  // The oldest comes first in `older`, so the whole list stays in order of time.
  messages.unshift(...older)
}

/** What `from` wrote last, and nobody has read. */
function wait(conversation: Conversation, from: string, count: number, until: number): void {
  // Appends at the end, the last message one minute before `until`. Three messages lie 3, 2 and 1
  // minutes before it.
  const [one, other] = conversation.people
  for (let i = 0; i < count; i++) {
    conversation.messages.push({
      _id: idOf(`${conversation._id} unread ${i}`),
      from,
      to: one === from ? other : one,
      at: until - (count - i) * MINUTE,
      content: smallTalk[(i * 7) % smallTalk.length] ?? '',
      status: 'sent',
    })
  }
}

/** What has been said between two people, all of it read. */
function talk(one: string, other: string, lines: readonly Line[], end: number): Conversation {
  const conversation = newConversation(idOf(one), idOf(other))
  // Three minutes lie between lines, and the last is three minutes before `end`.
  conversation.messages = lines.map(({ by, content = '', ...more }, i) => ({
    _id: idOf(`${conversation._id} kind ${i}`),
    from: idOf(by),
    to: idOf(by === one ? other : one),
    at: end - (lines.length - i) * 3 * MINUTE,
    content,
    status: 'read',
    ...more,
  }))
  return conversation
}

export function sampleConversations(db: Db, now: number): Db['conversations'] {
  const [ayse, can, elif, emre] = ['ayse', 'can', 'elif', 'emre'].map(idOf) as [string, string, string, string]
  const ayseAndCan = talk('ayse', 'can', everyKind, now - 2 * HOUR)
  fill(ayseAndCan, 160, now - 2 * HOUR)
  const all = [ayseAndCan, talk('ayse', 'zeynep', everyFile, now - 2 * DAY)]
  // `wait` has to run before `fill`, which then adds just the read part: with 12 read and 38
  // unread it fills up to 50 and makes 12.
  const add = (owner: string, partner: string, read: number, unread: number, at: number) => {
    const conversation = newConversation(owner, partner)
    wait(conversation, partner, unread, at)
    fill(conversation, read + unread, at)
    all.push(conversation)
    return conversation
  }

  const friends = friendsOf(db, ayse)
  // Counts without a friend at their place are passed over. The latest conversations have the most
  // unread messages.
  for (const [i, count] of unreadOfAyse.entries()) {
    const friend = friends[i]
    if (friend) add(ayse, friend._id, 12, count, now - (i + 1) * 3 * HOUR)
  }

  add(can, elif, 30, UNREAD_FROM_ELIF, now - 20 * MINUTE)
  // Two zeros leave this conversation empty, and the welcome below becomes its one message.
  const management = add(can, emre, 0, 0, now)
  management.readerId = can
  management.messages = [
    {
      _id: idOf(`${management._id} welcome`),
      from: emre,
      to: can,
      at: now - 3 * DAY,
      content: 'YuvoLive’a hoş geldin! Kurallar ve haberler burada: https://example.com/kurallar',
      status: 'read',
    },
  ]
  // His friends have no conversation with him yet.
  const strangers = [...db.crowd.keys()].filter((id) => !db.friends.get(can)?.has(id))
  // They get 1 to 5 read messages. Nothing is waiting here, so `fill` counts from `at`: the first
  // partner's message is 20 + 15 = 35 hours old. A smaller crowd gives fewer partners.
  for (const [i, id] of strangers.slice(200, 200 + PARTNERS_OF_CAN).entries()) {
    add(can, id, 1 + (i % 5), 0, now - (i + 4) * 5 * HOUR)
  }
  return new Map(all.map((conversation) => [conversation._id, conversation]))
}
