/*
 * Holds the titles and texts of agency news in English and Turkish and hands them to wordsFor with
 * the reader's id and the values for the braces. The types don't tie a key to its placeholders, so
 * a caller has to pass `name` for the invitation texts and `beans` for the income ones.
 */
import type { Db } from '../core/db'
import { type Words, wordsFor } from '../notifications/wordsFor'

const texts = {
  en: {
    declined: ['Invitation Declined', '{name} declined your broadcaster invitation.'],
    expired: ['Invitation Expired', '{name} has not answered your invitation for 7 days.'],
    agencyIncome: ['Commission earned', 'Your agency earned {beans} beans in one day.'],
    assistantIncome: ['Commission earned', 'Your recruits brought you {beans} beans in one day.'],
  },
  tr: {
    declined: ['Davet Reddedildi', '{name} yayıncı davetini reddetti.'],
    expired: ['Davetin Süresi Doldu', '{name} davetini 7 gün boyunca yanıtlamadı.'],
    agencyIncome: ['Komisyon kazandın', 'Ajansın bir günde {beans} fasulye kazandı.'],
    assistantIncome: ['Komisyon kazandın', 'Kazandırdığın yayıncılardan bir günde {beans} fasulye geldi.'],
  },
} satisfies Record<'en' | 'tr', Record<string, Words>>

/** What the people of an agency hear of it. */
export const agencyWords = (db: Db, userId: string, key: keyof typeof texts.en, values: Record<string, string>) =>
  wordsFor(db, userId, texts, key, values)
