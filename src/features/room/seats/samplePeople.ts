import type { SeatParticipant } from '@/features/visit/roomTypes'
import { art } from '@/ui/Example'

// For galleries.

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
