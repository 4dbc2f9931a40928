import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'

/** A game that somebody has just won in. */
export const openGameFromBanner = (url: string, title: string): void => leaveRoomFor('Game', { gameUrl: url, title })
