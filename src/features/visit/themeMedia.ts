import type { RoomTheme } from '@protocol/room'

/** Only what ends so, whatever follows: ".mp4.jpg" is a picture. */
export const isMp4 = (uri: string | null | undefined): uri is string => /\.mp4([?#]|$)/i.test(uri ?? '')

/** What lies behind the room: a video, else a picture, else nothing. */
export function themeMedia(theme: RoomTheme | null): { uri: string; isVideo: boolean } | null {
  if (!theme) return null
  const { animationUrl, imageUrl } = theme
  const video = [animationUrl, imageUrl].find(isMp4)
  if (video) return { uri: video, isVideo: true }
  return imageUrl ? { uri: imageUrl, isVideo: false } : null
}
