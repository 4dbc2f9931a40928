import { entryOf } from '@/core/records'

/** The service's own words, as the staff read them. Newer ones show as they are. */
const labelIn =
  (labels: Record<string, string>) =>
  (word: string | undefined): string =>
    entryOf(labels, word) || word || '—'

export const roleLabel = labelIn({
  agency_owner: 'Ajans Sahibi',
  agency_assistant: 'Ajans Asistanı',
  broadcaster: 'Yayıncı',
  coindealer: 'Bayi',
})

export const requestLabel = labelIn({
  account_delete: 'Hesap silme',
  cancel_account_delete: 'Hesap silmeden vazgeçme',
  data_export: 'Veri indirme',
})

export const contentLabel = labelIn({ post: 'Paylaşım', comment: 'Yorum', room: 'Oda', message: 'Mesaj' })

export const reportLabel = labelIn({
  spam: 'Spam',
  harassment: 'Taciz',
  hate_speech: 'Nefret söylemi',
  violence: 'Şiddet',
  nudity: 'Çıplaklık',
  inappropriate_content: 'Uygunsuz içerik',
  scam: 'Dolandırıcılık',
  other: 'Diğer',
})

/** How an earlier nickname came about. */
export const nickLabel = labelIn({
  pending: 'bekliyor',
  approved: 'onaylandı',
  rejected: 'reddedildi',
  auto: 'havuzdan',
  admin: 'admin',
  reset: 'sıfırlandı',
})
