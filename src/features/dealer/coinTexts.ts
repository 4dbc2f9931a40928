/*
 * Formats coin amounts and times for display.
 */
import { grouped, truncated } from '@/core/numbers'
import { dateText } from '@/core/times'

/** Whole coins: "1,500". */
export const fmtCoins = (coins: number | null | undefined): string => grouped(truncated(coins))

/**
 * A time that dateText can't format is shown as it came.
 */
export const fmtDateTime = (time: string | undefined): string => dateText(time, 'dd.MM.yyyy HH:mm') || (time ?? '')
