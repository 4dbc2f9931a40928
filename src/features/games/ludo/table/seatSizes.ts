/** In points, before the seat's `scale`. */
export const SEAT_RING = 56
export const SEAT_AVATAR = 47
export const SEAT_VOICE_W = 14
export const SEAT_NAME_H = 18
