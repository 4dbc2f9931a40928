import { BASE_URL } from '@/core/config'
import type { SeatParticipant } from '../session/roomTypes'

// For galleries.

export const art = (path: string) => `${BASE_URL}/art/${path}`

/** Somebody on a seat. Whoever is called "speaker-…" is meant to speak. */
export const person = (id: string, more: Partial<SeatParticipant> = {}): SeatParticipant => ({
  id: `gallery-${id}`,
  name: id.replace('speaker-', ''),
  avatar: art(`avatar/${id.replace(/[^\w]/g, '')}.webp`),
  isMuted: false,
  seatMuted: false,
  role: 'speaker',
  equippedFrameUrl: null,
  equippedMicWaveUrl: null,
  isInvisible: false,
  vipLevel: 0,
  equippedNickEffect: null,
  ...more,
})
