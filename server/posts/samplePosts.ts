/*
 * Builds the posts that the server starts with, from three sources: those written out for the
 * cast, a short one by every third of the crowd, and nine about music. All pass through `write`,
 * which turns hours ago into a time and a number of likes into a set of fans. Ids, authors and
 * likes follow from names and positions, with nothing random, so the same crowd gives the same
 * posts on each start.
 */
import type { PostVideo } from '@protocol/posts'
import { photoUrl } from '../album/sampleAlbums'
import type { Db } from '../core/db'
import { idOf, shortName } from '../people/samplePeople'
import { makePost, type NewPost, type StoredPost } from './posts'

const HOUR_MS = 3_600_000

/**
 * Keeps the order of the names, which is the order of the pictures in the post.
 */
const photos = (...names: string[]) => names.map((name) => ({ url: photoUrl(name) }))

export const sampleVideo = (thumbnail: string): PostVideo => ({
  url: '/art/themes/waves.mp4',
  metadata: { width: 360, height: 640, duration: 3, thumbnail: photoUrl(thumbnail) },
})

/**
 * `hours` counts back from now and may be a fraction: 0.1 is six minutes ago. `likes` is how many
 * of the crowd like the post.
 */
type Sample = Partial<NewPost> & { hours: number; likes?: number }

/** One of every kind, the newest first. */
const byPerson: Record<string, Sample[]> = {
  ayse: [
    {
      hours: 0.1,
      content: 'Yarın akşam yeni bir oda açıyorum. Kimler gelir? 🎤',
      approvalStatus: 'pending',
    },
    {
      hours: 2,
      content: 'Bu gece sahne benim 🎶',
      images: photos('stage_ayse'),
      hashtags: ['müzik'],
      likes: 118,
      comments: 14,
      shares: 3,
    },
    {
      hours: 5,
      content: 'Yakın arkadaşlara: cumartesi bizdeyiz, saat sekiz gibi.',
      privacy: 'friends',
      likes: 9,
      comments: 4,
    },
    { hours: 9, images: photos('cafe_ayse_zeynep', 'cafe'), likes: 64, comments: 6 },
    {
      hours: 20,
      content:
        'Üç yıl önce bugün ilk odamı açmıştım. İki kişiydik, biri de yanlışlıkla girmişti. Bugün aynı odada her akşam yüzlerce kişi şarkı söylüyor, birbirini tanıyor, dertleşiyor. Gelen, dinleyen, bir kez bile mikrofona çıkan herkese teşekkür ederim. İyi ki varsınız 💜',
      likes: 97,
      comments: 31,
      shares: 12,
    },
    {
      hours: 28,
      content: 'Dalga sesi açık, telefon kapalı.',
      videos: [sampleVideo('beach')],
      images: photos('beach_ayse'),
      likes: 41,
    },
    { hours: 33, content: 'Turnuva başlasın! 🎮', hashtags: ['oyun', 'turnuva'], likes: 22, comments: 8 },
    {
      hours: 50,
      content: 'Tatilden kareler',
      images: photos('beach_ayse', 'snow_ayse', 'garden_ayse', 'roof_ayse', 'fire_ayse'),
      likes: 83,
      comments: 11,
      shares: 1,
    },
    { hours: 74, content: 'Not: mikrofon kablosu, iki kulaklık, çay.', privacy: 'private' },
    { hours: 98, content: 'Çalma listem: https://example.com/liste', hashtags: ['müzik'], likes: 35, shares: 7 },
    { hours: 150, images: photos('studio'), likes: 18 },
    { hours: 400, content: 'Merhaba dünya 👋', likes: 5 },
  ],
  can: [
    { hours: 3, content: 'Kar var, kahve var.', images: photos('snow_can'), likes: 27, comments: 3 },
    { hours: 30, content: 'Wer spielt heute Abend mit? 🎲', hashtags: ['oyun'], likes: 12 },
    { hours: 80, images: photos('fire_can_mert', 'fire'), likes: 31, comments: 2 },
  ],
  zeynep: [{ hours: 12, content: 'Manzara 💛', images: photos('roof_zeynep'), likes: 44 }],
  deniz: [{ hours: 7, content: 'Kayıttayız.', videos: [sampleVideo('studio_deniz')], hashtags: ['müzik'], likes: 52 }],
}

/**
 * Pairs of words and the place in the picture. `as const` keeps them as fixed pairs, so that
 * taking one apart gives each half its own type.
 */
const talk = [
  ['Güzel bir akşam', 'beach'],
  ['Bir kahve daha ☕', 'cafe'],
  ['Şehir hiç uyumuyor', 'roof'],
  ['Kamp zamanı 🔥', 'fire'],
  ['İyi ki doğdum 🎂', 'party'],
] as const

/** One by each of some simulated people: with those above, twelve that everybody finds. */
const music = [
  ['Yeni şarkım bu akşam ilk kez canlı 🎸', 'stage'],
  ['Eski plaklar, yeni iğne.', ''],
  ['Stüdyoda son gün', 'studio'],
  ['Bu hafta en çok hangi şarkıyı dinlediniz?', ''],
  ['Ateş başında üç akor yeter 🔥', 'fire'],
  ['Nakarat hazır, söz arıyorum.', ''],
  ['Çatıda akustik', 'roof'],
  ['Kulaklığım olmadan evden çıkmam 🎧', ''],
  ['Sahilde prova', 'beach'],
] as const

export function samplePosts({ crowd, people }: Db, now: number): Map<string, StoredPost> {
  const fans = [...crowd.keys()]
  // The id comes from the name and the position, so moving a post within its list changes its id.
  // Each position begins seven fans further on: at position 1, 118 likes are the fans from index 7
  // to 124. A crowd that ends sooner gives fewer likes. `hours` and `likes` are taken out first,
  // so they don't end up in the stored post.
  const write =
    (name: string, authorId: string) =>
    ({ hours, likes = 0, ...post }: Sample, i: number) =>
      makePost({
        _id: idOf(`post ${name} ${i}`),
        authorId,
        at: now - hours * HOUR_MS,
        likedBy: new Set(fans.slice(i * 7, i * 7 + likes)),
        ...post,
      })

  // `map` hands each post's index to `write` as the position.
  const cast = Object.entries(byPerson).flatMap(([name, posts]) => posts.map(write(name, idOf(name))))
  // A third of the others have written something too.
  const others = fans.flatMap((id, i) => {
    const author = people.get(id)
    // The five texts take turns: the fan at index 12 gets the third one, with the roof.
    const [content, place] = talk[i % talk.length] ?? []
    // Lets through indexes 0, 3, 6 and so on; an empty array adds nothing to the result of
    // `flatMap`.
    if (i % 3 || !author || !place) return []
    const name = shortName(author)
    // The fan at index 12 wrote 13 hours ago and has 12 likes. Hours start again after 90 fans and
    // likes after 40, so even in a large crowd no post is older than 90 hours.
    return write(name, id)({ hours: 1 + (i % 90), content, images: photos(`${place}_${name}`), likes: i % 40 }, 0)
  })
  const tagged = music.flatMap(([content, place], i) => {
    // Takes the fans at 1, 4, 7 and on to 25. None of these is divisible by three, so nobody here
    // has a post among `others` already. A crowd too small for all nine gets fewer.
    const author = people.get(fans[3 * i + 1] ?? '')
    if (!author) return []
    const name = shortName(author)
    // An empty place means a post of words alone.
    const images = place ? photos(`${place}_${name}`) : []
    // From 4 hours and 60 likes for the first to 76 hours and 12 likes for the ninth. A tenth
    // entry would have 6 likes, and an eleventh none.
    return write(name, author._id)({ hours: 4 + i * 9, content, images, hashtags: ['müzik'], likes: 60 - i * 6 }, 0)
  })
  // The order doesn't matter here, since `postsFor` sorts by time. If two posts had the same id,
  // the later one would replace the earlier.
  return new Map([...cast, ...others, ...tagged].map((post) => [post._id, post]))
}
