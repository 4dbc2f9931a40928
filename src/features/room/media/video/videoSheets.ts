import { pushToast } from '@/features/notifications/toasts'
import { isOnline } from '@/features/visit/line/isOnline'
import { roomLayers } from '@/features/visit/roomLayers'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { MODAL_HANDOFF_MS } from '@/platform/screen/modalHandoff'
import { opensSiteInTab } from './opensSiteInTab'
import { roomVideo } from './roomVideo'
import { chooseVideo } from './videoErrors'

/** `play`: for who controls the video. Everybody else suggests one. */
export type PickMode = 'play' | 'recommend'

type VideoSheet = 'videoQueue' | 'videoChoose' | 'videoBrowse'

const t = i18n.bind('liveRoom')

let callOff = () => {}

/** One sheet goes, the next one comes. */
export function handoffModal(from: VideoSheet, to: VideoSheet, mode: PickMode): void {
  const open = () => roomLayers.open(to, { mode })
  callOff()
  roomLayers.close(from)
  if (MODAL_HANDOFF_MS > 0) callOff = visit.after(MODAL_HANDOFF_MS, open)
  else open()
}

/** From the list to a new entry. */
export function addVideo(mode: PickMode): void {
  handoffModal('videoQueue', mode === 'play' || opensSiteInTab ? 'videoChoose' : 'videoBrowse', mode)
}

/** False without a connection, which has been said: then whatever somebody has typed or found stays. */
export function pickVideo(vid: string, mode: PickMode): boolean {
  if (!isOnline()) return false
  if (mode === 'play') chooseVideo(vid)
  else {
    roomVideo.emitRecommend(vid)
    pushToast({ type: 'success', title: t('video.chooseTitle'), message: t('video.suggested') })
  }
  return true
}
