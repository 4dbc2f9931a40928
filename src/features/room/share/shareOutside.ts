import { STORE_ADDRESS } from '@/core/config'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { shareWords } from '@/ui/shareWords'

const INVITATION = '🎙️ Join me in "{{name}}" on Yuvo Live! Download the app and come chat: {{link}}'

/** Invites people who may not have the app yet. */
export async function shareOutside(downloadLink = ''): Promise<void> {
  const t = i18n.bind('liveRoom')
  const name = useRoom.getState().room?.roomName?.trim() || t('share.aLiveRoom', 'a live room')
  await shareWords(t('share.externalMessage', INVITATION, { name, link: STORE_ADDRESS || downloadLink }))
}
