/*
 * Holds the words for what staff do to people's accounts and rooms, in English and Turkish, and
 * sends them as notifications. The caller names a deed and perhaps a value; wordsFor picks the
 * words for the reader, and notify delivers them.
 */
import type { Service } from '../core/service'
import { notify } from './notify'
import { type Words, wordsFor } from './wordsFor'

/**
 * Each entry is a title and a message. With satisfies the exact keys stay known, so tellOfDeed
 * accepts just the deeds listed under en. It doesn't compare the languages with each other: a new
 * deed has to be added to both.
 */
const texts = {
  en: {
    idGiven: ['Special ID', 'Your new ID: {value}'],
    idTaken: ['Special ID', 'You no longer have the ID {value}.'],
    levels: ['Your levels have changed', 'The team has set them anew: {value}'],
    nickname: ['Your nickname was reset', 'It broke our rules. For now you are called {value}.'],
    picture: ['Your picture was reset', 'It broke our rules. Please choose another one.'],
    roomCover: ['The cover of your room was removed', 'It broke our rules. Please choose another one.'],
    roomName: ['The name of your room was reset', 'It broke our rules. For now it is called {value}.'],
    warning: ['A warning', 'Somebody reported you, and we agree: it broke our rules. Please read them again.'],
  },
  tr: {
    idGiven: ['Özel ID', 'Yeni ID’n: {value}'],
    idTaken: ['Özel ID', '{value} artık senin değil.'],
    levels: ['Seviyelerin değişti', 'Ekibimiz yeniden belirledi: {value}'],
    nickname: ['Nickin sıfırlandı', 'Kurallarımıza uymuyordu. Şimdilik adın: {value}'],
    picture: ['Fotoğrafın sıfırlandı', 'Kurallarımıza uymuyordu. Lütfen başka bir tane seç.'],
    roomCover: ['Odanın kapağı kaldırıldı', 'Kurallarımıza uymuyordu. Lütfen başka bir tane seç.'],
    roomName: ['Odanın adı sıfırlandı', 'Kurallarımıza uymuyordu. Şimdilik adı: {value}'],
    warning: ['Uyarı', 'Hakkında bir şikâyet geldi ve haklı bulduk. Lütfen kuralları yeniden oku.'],
  },
} satisfies Record<'en' | 'tr', Record<string, Words>>

/** Tells somebody, in the language in which they read, what the staff have done to them. Their app reads them anew. */
export function tellOfDeed(service: Service, userId: string, deed: keyof typeof texts.en, value = ''): void {
  // The value takes the place of {value}, such as a new nickname. Deeds whose words have no such
  // place, like a warning, can go without one.
  const words = wordsFor(service.db, userId, texts, deed, { value })
  notify(service, userId, { type: 'admin_message', ...words, data: { grantedBy: 'staff' } })
}
