import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { learnServerTime, serverNow } from '@/core/serverClock'
import { useNow } from '@/core/useNow'
import { getWeeklyStarCurrent, getWeeklyStarRanking, type StarChoice } from '../rankingsApi'
import { readContest, readRanking } from './contest'

/** Weeks end with a full minute. */
const MINUTE_MS = 60_000
/** By then the service has begun the next one, and not all phones ask in the same moment. */
const soonMs = () => 3000 + 5000 * Math.random()

/** The contest on show. Asks for the next one when it ends. */
export function useContest() {
  const now = useNow(MINUTE_MS)
  const [waitMs] = useState(soonMs)
  return useQuery({
    queryKey: ['weeklyStar', 'contest'],
    queryFn: async () => {
      const answer = await getWeeklyStarCurrent()
      learnServerTime(answer?.serverNow)
      return readContest(answer)
    },
    refetchInterval: ({ state: { data, dataUpdatedAt, errorUpdatedAt } }) => {
      if (!data?.isOn || data.endsAt === null || data.endsAt > now) return false
      const askedAt = Math.max(dataUpdatedAt, errorUpdatedAt) + serverNow() - Date.now()
      return askedAt < data.endsAt ? waitMs : MINUTE_MS
    },
  })
}

type Chosen = Omit<StarChoice, 'gift'> & {
  /** Without a gift there is nothing to ask for. */
  gift: string | undefined
  /** Another week is another ranking, also of the same gift. */
  endsAt: number | null
}

/** While the next ranking loads, the last one stays. */
export function useStarRanking({ endsAt, gift = '', ...choice }: Chosen, isShown: boolean) {
  return useQuery({
    queryKey: ['weeklyStar', 'ranking', endsAt, gift, choice],
    queryFn: async () => readRanking(await getWeeklyStarRanking({ ...choice, gift })),
    enabled: isShown && gift !== '',
    placeholderData: keepPreviousData,
  })
}
