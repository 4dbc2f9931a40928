/*
 * Holds the titles and messages that the server words itself, in English and Turkish, and fills in
 * their one marker. Both languages need the same keys, as the key type is taken from the English
 * ones.
 */
import type { Service } from '../core/service'

type Pair = readonly [title: string, message: string]

/** Apps have no words of their own for these. */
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
} satisfies Record<'en' | 'tr', Record<string, Pair>>

/** In the language in which somebody reads. `value` takes the marker's place. */
export function wordsFor({ db }: Service, userId: string, key: keyof typeof texts.en, value = '') {
  // Whoever has no language stored reads English.
  const [title, message] = texts[db.languages.get(userId) ?? 'en'][key]
  // Replaces the first marker only, whatever its name: '{beans}' with '12' gives 'earned 12
  // beans'. The value comes from a function because a plain string would have patterns such as
  // '$&' in a name expanded.
  return { title, message: message.replace(/{\w+}/, () => value) }
}
