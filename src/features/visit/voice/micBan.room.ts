import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { addRoomEvents } from '../line/roomSocket'
import { visit } from '../visit'
import { setVoice } from './voiceLink'

const t = i18n.bind('liveRoom')

addRoomEvents({
  'account:mic_banned'({ micBanned }) {
    setVoice({ isMicBanned: Boolean(micBanned) })
    if (!micBanned) return
    const news = { isNews: true, until: visit.signal } as const
    dialog.tell({
      title: t('room.info'),
      message: t('voice.micBanned'),
      icon: 'mic-off-outline',
      tone: 'warning',
      ...news,
    })
  },
})
