import { i18n } from '@/i18n/i18n'
import { shareText } from '@/platform/shareText'
import { dialog } from './sheets/dialog'

/** Hands a text to other apps. Where it could only be copied, people are told; where not even that, they do it by hand. */
export async function shareWords(text: string): ReturnType<typeof shareText> {
  const outcome = await shareText(text)
  if (outcome === 'copied') void dialog.tell({ title: i18n.t('alerts.copied'), tone: 'success' })
  if (outcome === 'failed') void dialog.tell({ title: i18n.t('buttons.copy'), message: text, icon: 'copy-outline' })
  return outcome
}
