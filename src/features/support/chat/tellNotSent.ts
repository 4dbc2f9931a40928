import { ApiError } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'
import { ownSentenceFor } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'
import { colors } from '@/ui/theme'

/** Why something didn't reach support. */
export function tellNotSent(error: unknown): void {
  if (!isSilent(error)) sayNotSent(error instanceof ApiError ? error.error : undefined)
}

/** Whoever writes on meanwhile isn't interrupted. */
export function sayNotSent(code = ''): void {
  const t = i18n.bind('screens')
  const texts: Partial<Record<string, string>> = {
    TOO_MANY: t('supportChat.tooMany'),
    TOO_LONG: t('supportChat.tooLong'),
    BAD_IMAGE: t('supportChat.badImage'),
  }
  dialog.tell({
    title: t('supportChat.title'),
    message: texts[code] || ownSentenceFor(code) || t('supportChat.sendFailed'),
    icon: 'alert-circle-outline',
    iconColor: colors.error,
    isNews: true,
  })
}
