/** Whether a room's cover may be a video. */
export const takesVideoCovers: boolean = false
