import { clock } from '@/core/times'

/** "04:09"; "--:--" for a song whose length isn't known. */
export const formatDuration = (seconds: number): string => (seconds > 0 ? clock(seconds, 'mm:ss') : '--:--')
