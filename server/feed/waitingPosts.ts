/*
 * Turns a fixed list of short rows into posts whose approval is pending. Each row gives a guest's
 * number, a text and, where it has them, images or a video; `waitingPosts` hands each one to
 * `makePost`, with an id made from its place in the list and a time counted back from the caller's
 * `now`.
 */
import type { PostVideo } from '@protocol/feed'
import { photoUrl } from '../album/sampleAlbums'
import { idOf } from '../people/samplePeople'
import { sampleFilm } from './films'
import { makePost, type StoredPost } from './posts'

const MINUTE = 60_000

/**
 * By position: a row with a video but no images needs an empty list in between.
 */
type Row = [guest: number, content: string, images?: string[], video?: PostVideo]

/** Older apps sent no preview along. */
const withoutPreview = ({ url }: PostVideo): PostVideo => ({ url })

/** What the staff have to look at, the newest first: most of it is harmless. */
const rows: Row[] = [
  [83, 'Yeni gözlük, yeni ben 😎', ['/art/support/cat.webp']],
  [112, 'BEDAVA JETON!!! Profilimdeki linke tıkla, kaçırma 🔥🔥', ['/art/support/links.webp']],
  [40, 'Haftanın üç güzel anı', [photoUrl('beach_guest-40'), photoUrl('cafe'), photoUrl('roof_guest-40')]],
  [66, 'Trenden canlı yayın denemesi', [], sampleFilm('train')],
  [25, 'Yağmurlu bir gece daha', [], withoutPreview(sampleFilm('rain'))],
  [47, 'Olmadı ama paylaşıyorum 😅', ['/art/blurred/cafe_guest-47.webp']],
  [91, 'Wer kommt heute Abend in meinen Raum?'],
  [130, 'Jeton satılık, en ucuz fiyat bende. DM!'],
  [55, 'İlk sahne, ilk heyecan 🎤', [photoUrl('stage_guest-55')]],
  [72, 'Bu odadaki herkes yalancı, özellikle de host.'],
  [38, 'مساء الورد 🌹', [photoUrl('garden')]],
  [104, 'Kedim bugün de işe gitmedi 🐈', [], sampleFilm('cat')],
  [60, '#müzik #gitar #akşam'],
  [119, 'Numaram profilde, arayın konuşalım'],
  [49, 'Kar tatili!', [photoUrl('snow_guest-49')]],
  [77, 'Heute vor einem Jahr habe ich hier zum ersten Mal gesungen. Danke an alle, die damals geblieben sind.'],
  [33, 'Kahve molası ☕', [photoUrl('cafe_guest-33')]],
  [140, 'Takip edeni takip ederim'],
  [95, 'Stüdyoda son düzlük', [photoUrl('studio')]],
  [58, 'Doğum günüm bugün 🎂', [photoUrl('party_guest-58')]],
  [68, 'Ateş başında akustik 🔥', [photoUrl('fire_guest-68')]],
]

/**
 * Times follow the order of the rows, so the newest has to stay on top: the first is 8 minutes
 * old, the third 8 + 2 × 23 = 54, and the last of the 21 is 468. Ids hang on the index too, so a
 * row put in between shifts those after it.
 */
export const waitingPosts = (now: number): StoredPost[] =>
  rows.map(([guest, content, images = [], video], i) =>
    makePost({
      ...{ _id: idOf(`post to approve ${i}`), authorId: idOf(`guest-${guest}`), at: now - (8 + i * 23) * MINUTE },
      ...{ content, images: images.map((url) => ({ url })), videos: video ? [video] : [] },
      approvalStatus: 'pending',
    }),
  )
