/*
 * Keeps the title and sentence of each notice about coins in English and Turkish, and passes them
 * to wordsFor with the values for their placeholders.
 */
import type { Service } from '../core/service'
import { type Words, wordsFor } from '../notifications/wordsFor'

/**
 * `satisfies` keeps the exact keys, from which moneyWords takes the type of `key`. A new text
 * belongs under both languages, with only {coins} and {name} as placeholders.
 */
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
} satisfies Record<'en' | 'tr', Record<string, Words>>

/** What people hear of their coins. */
export const moneyWords = ({ db }: Service, userId: string, key: keyof typeof texts.en, coins: number, name = '') =>
  wordsFor(db, userId, texts, key, { coins, name })
