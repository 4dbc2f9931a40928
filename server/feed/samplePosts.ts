/*
 * Builds the sample posts from two sources, the written ones by person and those of the crowd.
 * Both become pairs of a name and a sample, which samplePosts turns into stored posts, with ages
 * counted back from `now`. Ids, likes and comments follow from a post's place in the joined list,
 * so putting one in between changes those of all that come after it.
 */
import { photoUrl } from '../album/sampleAlbums'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { crowdPosts } from './crowdPosts'
import { sampleFilm } from './films'
import { makePost, type NewPost, type StoredPost } from './posts'
import { sampleRemarks, sampleTalk } from './sampleComments'

const HOUR_MS = 3_600_000

const photos = (...names: string[]) => names.map((name) => ({ url: photoUrl(name) }))

/**
 * `likes` and `said` are only numbers here. samplePosts makes real sets and comments of them, so
 * that counts and lists agree.
 */
type Sample = Partial<NewPost> & {
  hours: number
  likes?: number
  /** How many comments it has. */
  said?: number
}

/** One of every kind. */
const byPerson: Record<string, Sample[]> = {
  ayse: [
    { hours: 2, content: 'Bu gece sahne benim 🎶 #müzik', images: photos('stage_ayse'), likes: 118, shares: 3 },
    { hours: 0.1, content: 'Yarın akşam yeni bir oda açıyorum. Kimler gelir? 🎤', approvalStatus: 'pending' },
    {
      hours: 5,
      content: 'Yakın arkadaşlara: cumartesi bizdeyiz, saat sekiz gibi.',
      privacy: 'friends',
      likes: 9,
      said: 4,
    },
    { hours: 9, images: photos('cafe_ayse_zeynep', 'cafe'), likes: 64, said: 6 },
    {
      hours: 20,
      content:
        'Üç yıl önce bugün ilk odamı açmıştım. İki kişiydik, biri de yanlışlıkla girmişti. Bugün aynı odada her akşam yüzlerce kişi şarkı söylüyor, birbirini tanıyor, dertleşiyor. Gelen, dinleyen, bir kez bile mikrofona çıkan herkese teşekkür ederim. İyi ki varsınız 💜',
      likes: 97,
      said: 31,
      shares: 12,
    },
    {
      hours: 28,
      content: 'Yağmurun sesi açık, telefon kapalı.',
      videos: [sampleFilm('rain')],
      images: photos('cafe_ayse'),
      likes: 41,
    },
    { hours: 33, content: 'Turnuva başlasın! 🎮 #oyun #turnuva', likes: 22, said: 8 },
    {
      hours: 50,
      content: 'Tatilden kareler',
      images: photos('beach_ayse', 'snow_ayse', 'garden_ayse', 'roof_ayse', 'fire_ayse'),
      likes: 83,
      said: 11,
      shares: 1,
    },
    { hours: 74, content: 'Not: mikrofon kablosu, iki kulaklık, çay.', privacy: 'private' },
    { hours: 98, content: 'Çalma listem: https://example.com/liste #müzik', likes: 35, shares: 7 },
    { hours: 150, images: photos('studio'), likes: 18 },
    { hours: 400, content: 'Merhaba dünya 👋', likes: 5 },
  ],
  can: [
    { hours: 3, content: 'Kar var, kahve var.', images: photos('snow_can'), likes: 27, said: 3 },
    { hours: 30, content: 'Wer spielt heute Abend mit? 🎲 #oyun', likes: 12 },
    { hours: 80, images: photos('fire_can_mert', 'fire'), likes: 31, said: 2 },
  ],
  zeynep: [{ hours: 12, content: 'Manzara 💛', images: photos('roof_zeynep'), likes: 44, said: 5 }],
  deniz: [{ hours: 7, content: 'Stüdyonun yeni patronu 🐈 #müzik', videos: [sampleFilm('cat')], likes: 152, said: 19 }],
}

/** Those of the crowd are from minutes to weeks old. */
const NEWEST_HOURS = 4 / 60
/**
 * Five weeks, 840 hours.
 */
const OLDEST_HOURS = 5 * 7 * 24

/**
 * Ages grow by a constant factor instead of a constant step: the first post is 4 minutes old, the
 * last 840 hours, one halfway about 7.5 hours. New posts thus lie close together and old ones far
 * apart. The division needs at least two entries in crowdPosts.
 */
const byCrowd = crowdPosts.map(([guest, content, places = '', film], i): [author: string, Sample] => {
  const author = `guest-${guest}`
  // A name with a dash in front is used without it, so '-cafe' gives 'cafe'. Others get the author
  // added: 'cafe' by guest-7 gives 'cafe_guest-7'.
  const names = places.split(' ').filter(Boolean)
  // The remainders spread the numbers without chance: for i = 3 there are 111 % 90 = 21 likes, 18
  // % 9 = 0 comments and 3 shares.
  const sample = {
    hours: NEWEST_HOURS * (OLDEST_HOURS / NEWEST_HOURS) ** (i / (crowdPosts.length - 1)),
    content,
    images: photos(...names.map((place) => (place.startsWith('-') ? place.slice(1) : `${place}_${author}`))),
    videos: film ? [sampleFilm(film)] : [],
    likes: (i * 37) % 90,
    said: (i * 5 + 3) % 9,
    shares: i % 4,
  }
  return [author, sample]
})

/** In all, Can may see 65, by 20 people. */
export function samplePosts({ crowd }: Db, now: number): StoredPost[] {
  const fans = [...crowd.keys()]
  const all = [
    ...Object.entries(byPerson).flatMap(([name, samples]) => samples.map((sample) => [name, sample] as const)),
    ...byCrowd,
  ]
  // Takes out the fields that only a sample has. The rest goes to makePost as it is and leaves the
  // defaults for whatever is not set.
  const posts = all.map(([name, { hours, likes = 0, said = 0, ...post }], i) => {
    const [authorId, at] = [idOf(name), now - hours * HOUR_MS]
    // Each post takes its likes from a window of the crowd that starts 7 people further on: post 0
    // with 118 likes has fans 0 to 117, post 4 with 97 has fans 28 to 124. Near the end of the
    // crowd the window gets shorter, and the post has fewer likes than asked for.
    return makePost({
      _id: idOf(`post ${i} of ${name}`),
      authorId,
      at,
      likedBy: new Set(fans.slice(i * 7, i * 7 + likes)),
      comments: sampleRemarks({ count: said, fans: fans.slice(i * 5 + 50), authorId, from: at, until: now }),
      ...post,
    })
  })
  // The talk belongs to Ayşe's post about tonight, so that one must stay first in byPerson. It is
  // 120 minutes old and the earliest comment 118, so none comes before the post.
  const [tonight] = posts
  if (tonight) tonight.comments = sampleTalk(now)
  return posts
}
