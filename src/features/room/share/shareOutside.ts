/*
 * Puts the room's name and a link into a text and hands it to `shareWords`.
 */
import { STORE_ADDRESS } from '@/core/config'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { shareWords } from '@/ui/shareWords'

/** Invites people who may not have the app yet. */
export async function shareOutside(downloadLink = ''): Promise<void> {
  const t = i18n.bind('liveRoom')
  // `||` also catches a name of nothing but blanks, which `??` would let through.
  const name = useRoom.getState().room?.roomName?.trim() || t('share.aLiveRoom')
  await shareWords(t('share.externalMessage', { name, link: STORE_ADDRESS || downloadLink }))
}
