import { useSyncExternalStore } from 'react'
import { createValueStore } from '@/core/valueStore'
import { i18n } from '@/i18n/i18n'
import { playSound } from '@/platform/sound/playSound'
import { dialog } from '@/ui/sheets/dialog'
import { getFullUrl } from '../messages/fullUrl'
import type { ThreadMessage } from '../talk/messageList'

/** The key of the clip that plays: ids change when an upload ends. */
const playing = createValueStore<string | null>(null)
let stop = () => {}

/** Redraws a clip only when it begins or ends itself. */
export const useIsPlaying = (key: string): boolean =>
  useSyncExternalStore(playing.subscribe, () => playing.get() === key)

/** A second press stops it. */
export function toggleVoice(message: ThreadMessage): void {
  if (playing.get() === message.key) stop()
  else play(message)
}

function play({ key, media }: ThreadMessage): void {
  const url = getFullUrl(media?.compressedUrl || '')
  if (!url) {
    tellBroken()
    return
  }
  stop = playSound(url, (isBroken) => {
    playing.set(null)
    if (isBroken) tellBroken()
  })
  playing.set(key)
}

export const stopVoice = (): void => stop()

/** Nobody could stop a clip any more that has been taken back, or belongs to another chat. */
export function stopUnless(messages: readonly ThreadMessage[]): void {
  const key = playing.get()
  if (key && !messages.some((message) => message.key === key && !message.isDeleted)) stop()
}

function tellBroken(): void {
  dialog.tell({
    title: i18n.t('components:chatDetail.playbackError'),
    message: i18n.t('components:chatDetail.unablePlayVoice'),
    tone: 'error',
    icon: 'volume-mute-outline',
    isNews: true,
  })
}
