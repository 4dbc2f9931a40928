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

const isKnown = (code = ''): code is keyof typeof sentences => code in sentences

/** Why a song doesn't play. Songs follow each other by themselves, so it disturbs nobody who is busy. */
export function tellMusicFailure({ code, message }: { code?: string; message?: string }): void {
  const t = i18n.bind('liveRoom')
  dialog.tell({
    title: t(musicStream.hasCodes ? 'music.playErrTitle' : 'music.musicError'),
    message: isKnown(code) ? t(sentences[code]) : message || t('music.playFailed'),
    icon: 'musical-notes-outline',
    iconColor: colors.error,
    isNews: true,
    until: visit.signal,
  })
}
