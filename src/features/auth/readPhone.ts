import { i18n } from '@/i18n/i18n'
import { loadPart } from '@/ui/loadPart'
import { dialog } from '@/ui/sheets/dialog'
import type { PhoneCountry, PhoneParts } from './phoneNumbers'

/** The number somebody typed. Null when there is none to go on with, which they have then been told. */
export async function readPhone(text: string, country: PhoneCountry): Promise<PhoneParts | null> {
  const rules = await loadPart(() => import('./splitPhone'))
  if (!rules) return null

  const phone = rules.splitPhone(text, country)
  if (phone) return phone
  dialog.tell({
    title: i18n.t('status.error'),
    message: i18n.t('auth:errors.phoneInvalid'),
    tone: 'error',
    icon: 'alert-circle-outline',
  })
  return null
}
