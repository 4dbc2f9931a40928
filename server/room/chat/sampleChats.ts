/*
 * Fills one sample room with a chat that shows the different kinds of line, from plain text to a
 * picture, a gift and a sticker. The lines come without most ids, and these are added when the
 * chats are built.
 */
import type { Db } from '../../core/db'
import { idOf } from '../../people/samplePeople'
import type { ChatLine, NewLine } from './chat'

/** A line of every kind. Apps show the last ten. */
export function sampleLines(hostId: string): NewLine[] {
  // The cast tells the compiler that four names give four ids, which it cannot know from a mapped
  // array.
  const [emre, zeynep, kerem, leyla] = ['emre', 'zeynep', 'kerem', 'leyla'].map(idOf) as [
    string,
    string,
    string,
    string,
  ]
  return [
    { from: hostId, message: 'Odamıza hoş geldiniz! 🎶' },
    { from: kerem, message: 'Selam 👋' },
    // Older messages have numbers for ids.
    { _id: 1007, from: zeynep, message: 'Ne güzel bir oda 💜' },
    { from: emre, message: 'İyi akşamlar, bu gece üç yeni şarkı var.' },
    {
      from: zeynep,
      message:
        'Geçen haftaki yarışmanın kazananı bu akşam saat dokuzda burada açıklanacak. Hepiniz davetlisiniz, arkadaşlarınızı da getirin! 🏆',
    },
    { from: leyla, message: 'Ben sadece dinliyorum 🤫' },
    { from: kerem, message: 'Hoş geldin!', answers: { from: leyla, message: 'Ben sadece dinliyorum 🤫' } },
    { from: emre, message: 'Sözler burada: https://example.com/sozler?s=12' },
    { from: zeynep, type: 'image', message: '', image: { url: '/art/cover/music-4.webp', width: 512, height: 512 } },
    {
      from: emre,
      type: 'gift',
      giftInfo: {
        senderName: 'Emre',
        recipientName: 'Zeynep',
        giftName: 'Gül',
        quantity: 7,
        imageUrl: '/art/emoji/1f339.webp',
      },
    },
    { from: kerem, type: 'sticker', message: '😂😂😂' },
    { from: hostId, message: 'Sıradaki istek kimin?' },
  ]
}

export function sampleChats({ rooms }: Db): Map<string, ChatLine[]> {
  const roomId = idOf('On İki')
  const room = rooms.get(roomId)
  // Without that room there is no host to speak, and its chat starts empty.
  const lines = room ? sampleLines(room.host._id) : []
  // The line is spread last, so an id of its own wins: the third stays 1007 between sample-2 and
  // sample-4.
  return new Map([[roomId, lines.map((line, place) => ({ _id: `sample-${place + 1}`, ...line }))]])
}
