import type { Service } from '../core/service'

type Pair = readonly [title: string, message: string]

/** Apps have no words of their own for these. */
const texts = {
  en: {
    received: ['Coins received', '{name} sent you {coins} coins.'],
    takenBack: ['Coins taken back', '{coins} coins went back to the dealer who had sent them.'],
    restocked: ['Top-up approved', '{coins} coins were added to your wallet.'],
    notRestocked: ['Top-up rejected', 'Your request for {coins} coins was rejected.'],
  },
  tr: {
    received: ['Jeton geldi', '{name} sana {coins} jeton gönderdi.'],
    takenBack: ['Jetonlar geri alındı', '{coins} jeton, gönderen bayiye geri döndü.'],
    restocked: ['Yükleme onaylandı', 'Cüzdanına {coins} jeton eklendi.'],
    notRestocked: ['Yükleme reddedildi', '{coins} jetonluk talebin reddedildi.'],
  },
} satisfies Record<'en' | 'tr', Record<string, Pair>>

/** What people hear of their coins, in the language in which they read. */
export function moneyWords({ db }: Service, userId: string, key: keyof typeof texts.en, coins: number, name = '') {
  const language = db.languages.get(userId) ?? 'en'
  const [title, message] = texts[language][key]
  const values: Record<string, string> = { '{coins}': coins.toLocaleString(language), '{name}': name }
  return { title, message: message.replace(/{\w+}/g, (marker) => values[marker] ?? marker) }
}
