import type { Service } from '../core/service'
import { type Words, wordsFor } from '../notifications/wordsFor'
import type { StoredRequest } from './requests'

/** By the type of a request and what has become of it. */
const texts = {
  en: {
    'data_export approved': ['Your data', 'We are putting your data together. You will hear from us when it is ready.'],
    'data_export completed': ['Your data is ready', 'We have sent it to {email}.'],
    'data_export rejected': ['Your data', 'Your request for your data was refused.'],
    'account_delete approved': ['Account deletion', 'Your account will be deleted in 7 days.'],
    'account_delete rejected': ['Account deletion', 'Your request was refused. Your account stays.'],
    'account_delete user_cancelled': ['Account deletion', 'The deletion is called off. Your account stays.'],
    'account_delete cancel_rejected': [
      'Account deletion',
      'The deletion was not called off. Your account will be deleted.',
    ],
  },
  tr: {
    'data_export approved': ['Verilerin', 'Verilerini hazırlıyoruz. Hazır olunca haber vereceğiz.'],
    'data_export completed': ['Verilerin hazır', '{email} adresine gönderdik.'],
    'data_export rejected': ['Verilerin', 'Veri talebin reddedildi.'],
    'account_delete approved': ['Hesap silme', 'Hesabın 7 gün sonra silinecek.'],
    'account_delete rejected': ['Hesap silme', 'Talebin reddedildi. Hesabın duruyor.'],
    'account_delete user_cancelled': ['Hesap silme', 'Silme işlemi iptal edildi. Hesabın duruyor.'],
    'account_delete cancel_rejected': ['Hesap silme', 'Silme işlemi iptal edilmedi. Hesabın silinecek.'],
  },
} satisfies Record<'en' | 'tr', Record<string, Words>>

/** What people hear of their request. */
export function requestWords({ db }: Service, { userId, type, status, email, rejectionReason }: StoredRequest) {
  const { title, message } = wordsFor(db, userId, texts, `${type} ${status}` as keyof typeof texts.en, { email })
  const reason = status.endsWith('rejected') && rejectionReason ? ` (${rejectionReason})` : ''
  return { title, message: message + reason }
}
