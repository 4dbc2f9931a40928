/*
 * Makes the comments below the sample posts: a written conversation for one of them, and remarks
 * put together by arithmetic for the others. Nothing is drawn by chance, so authors, texts and
 * times depend on the arguments alone. Both functions return one flat list, the oldest first, in
 * which replies point to their comment by parentId.
 */
import { idOf } from '../people/samplePeople'
import { makeComment, type StoredComment } from './comments'

const MINUTE_MS = 60_000

/** What people say to any post. */
export const remarks = [
  '❤️',
  'Harika!',
  'Çok güzel 😍',
  'Aynen öyle 👏',
  '😂😂😂',
  'Ben de geliyorum!',
  'Bunu bugün duymaya ihtiyacım vardı.',
  'Sehr schön!',
  'Wow 🔥',
  'Bir dahaki sefere beni de çağır',
  'رائع 🌹',
  'İlk ben gördüm 😎',
  'Gönlüne sağlık',
  'Genau so!',
  'Bu kaçıncı oldu ya 😄',
  'Kalbimi bıraktım, kaçtım 💜',
  'Seni dinlemeyi özledim. Dün akşam odaya geldim ama çoktan bitmişti, bir dahakine haber ver lütfen 🙏',
] as const

export const answers = ['Teşekkürler 💜', 'Çok yaşa!', 'Katılıyorum 👍', 'Akşam odada konuşuruz 😉', '🥰'] as const

/**
 * Replies are lines themselves and may have replies of their own. Their minutes also count back
 * from now, not from the line above them.
 */
type Line = [minutesAgo: number, by: string, content: string, ...replies: Line[]]

/** Below what Ayşe says of tonight. Can may still edit the later one of his comments. */
const talk: Line[] = [
  [118, 'zeynep', 'Bu gece oradayım! 💛', [110, 'ayse', 'En ön sıra senin 😘']],
  [96, 'deniz', 'Mikrofonu ben ayarlarım 🎚️'],
  [90, 'burak', 'Kaçta başlıyor?', [88, 'ayse', '22.00’de!'], [87, 'burak', 'Tamamdır, geliyorum.']],
  [71, 'emre', 'Afiş çok şık olmuş.'],
  [64, 'selin', 'İlk kez geliyorum, heyecanlıyım 🙈'],
  [52, 'mert', 'Salonu yıkarız 🔥'],
  [47, 'kerem', '😍😍😍'],
  [41, 'elif', 'Listede “Gece Yarısı” var mı?', [39, 'ayse', 'Sana özel söylerim 🎶']],
  [33, 'arda', 'Kaçırmam.'],
  [25, 'zeynep', 'Yarım saat erken geliyorum, haberin olsun.'],
  [16, 'can', 'Berlin’den dinliyorum, ses çok net 🎧'],
  [14, 'can', 'Son şarkıyı iki kez söyle lütfen!', [9, 'ayse', 'Neden olmasın 😉']],
]

export function sampleTalk(now: number): StoredComment[] {
  // Puts a comment before its replies, because they need its _id. Burak's line from 90 minutes ago
  // becomes three comments, two of them with the first as parent.
  const write = ([minutesAgo, by, content, ...replies]: Line, parentId: string | null = null): StoredComment[] => {
    const comment = makeComment({ authorId: idOf(by), content, parentId, at: now - minutesAgo * MINUTE_MS })
    return [comment, ...replies.flatMap((reply) => write(reply, comment._id))]
  }
  // Keeps the order by time even where a reply is later than the next line of the talk.
  return talk.flatMap((line) => write(line)).toSorted((one, other) => one.at - other.at)
}

/**
 * `from` and `until` are the limits between which the comments are spread; `fans` write them in
 * order.
 */
type Place = { count: number; fans: readonly string[]; authorId: string; from: number; until: number }

/** Some remarks, and each fourth time the author answers. */
export function sampleRemarks({ count, fans, authorId, from, until }: Place): StoredComment[] {
  const comments: StoredComment[] = []
  for (let i = 0; i < count; i++) {
    // True for i = 3, 7, 11 and so on. The comment before is then always a remark, so the author
    // never answers an answer.
    const isAnswer = i % 4 === 3
    const lines = isAnswer ? answers : remarks
    // Steps of 5 through 17 remarks repeat none within 17 steps: with 100 fans and a count of 4,
    // the first is number 104 % 17 = 2, the next number 7. Times are evenly spaced inside the
    // limits: three comments over four hours come after one, two and three hours. When the fans
    // run out, the author writes.
    comments.push(
      makeComment({
        authorId: isAnswer ? authorId : (fans[i] ?? authorId),
        content: lines[(i * 5 + fans.length + count) % lines.length] ?? '',
        parentId: isAnswer ? (comments[i - 1]?._id ?? null) : null,
        at: from + ((until - from) * (i + 1)) / (count + 1),
      }),
    )
  }
  return comments
}
