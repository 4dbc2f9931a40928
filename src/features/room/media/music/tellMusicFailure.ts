import { entryOf } from '@/core/records'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { musicStream } from '@/platform/music/musicStream'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

const sentences = {
  NOT_ON_DEVICE: 'music.errNotOnDevice',
  PROTECTED: 'music.errProtected',
  NOT_FOUND: 'music.errNotFound',
  BROKEN_OFF: 'music.errUnreadable',
} as const

/** Why a song doesn't play. Songs follow each other by themselves, so it disturbs nobody who is busy. */
export function tellMusicFailure({ code, message }: { code?: string; message?: string }): void {
  const t = i18n.bind('liveRoom')
  const sentence = entryOf(sentences, code)
  dialog.tell({
    title: t(musicStream.hasCodes ? 'music.playErrTitle' : 'music.musicError'),
    message: sentence ? t(sentence) : message || t('music.playFailed'),
    icon: 'musical-notes-outline',
    iconColor: colors.error,
    isNews: true,
    until: visit.signal,
  })
}
