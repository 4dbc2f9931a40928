import type { VideoSnapshot } from '../roomMedia'
import type { RoomRole } from './roomRoles'

export const hasVideo = (video: VideoSnapshot | null | undefined): video is VideoSnapshot & { vid: string } =>
  Boolean(video?.vid) && video?.stopped !== true

/**
 * Who plays, pauses and seeks for the whole room: whoever opened the video, and the host. While none is open, the
 * host and every admin may begin one.
 */
export function controlsVideo(video: VideoSnapshot | null | undefined, userId: string, role: RoomRole): boolean {
  if (!hasVideo(video)) return role !== 'user'
  return role === 'host' || (userId !== '' && video.openedBy === userId)
}
