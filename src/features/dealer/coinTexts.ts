import { grouped, truncated } from '@/core/numbers'
import { dateText } from '@/core/times'

/** "1.500": whole coins, written this way in every language. */
export const fmtCoins = (coins: number | null | undefined): string => grouped(truncated(coins), 'tr-TR')

export const fmtDateTime = (time: string | undefined): string => dateText(time, 'dd.MM.yyyy HH:mm') || (time ?? '')
