import type { SupportTopic } from '@protocol/support'

/** The staff's pages are Turkish in every language. */
export const SUPPORT_TOPIC_TR: Readonly<Record<SupportTopic, string>> = {
  payment: 'Coin / ödeme',
  account: 'Hesap / giriş',
  agency: 'Yayıncı / ajans',
  moderation: 'Kısıtlama / şikayet',
  room: 'Oda / ses',
  vip_family: 'VIP / aile',
  games: 'Oyunlar',
  other: 'Diğer',
}

/** Why a purchase failed, by the `code` of a payment context. There may be codes that nobody here knows. */
export const SUPPORT_PAYMENT_CODE_TR: Readonly<Partial<Record<string, string>>> = {
  DAILY_COUNT_REACHED: 'Günlük alım adedi doldu',
  DAILY_LIMIT_REACHED: 'Günlük alım tutarı doldu',
  DAILY_LIMIT_EXCEEDED: 'Günlük alım tutarı doldu',
  USER_BLOCKED: 'Hesapta mağaza alımı kapalı',
  BILLING_DISABLED: 'Mağaza alımı genel olarak kapalı',
  VERIFY_FAILED: 'Ödeme alındı, doğrulanamadı (coin yüklenmedi)',
  NO_RECEIPT: 'Makbuz alınamadı (coin yüklenmedi)',
  PURCHASE_FAILED: 'Mağaza ödemesi başarısız',
  PRODUCT_NOT_FOUND: 'Ürün mağazada bulunamadı',
  CONNECT_FAILED: 'Mağazaya bağlanılamadı',
}

/** How far a chat is. */
export const SUPPORT_STAGE_TR: Readonly<Partial<Record<string, string>>> = {
  bot: 'Asistanda',
  queue: 'Sırada',
  human: 'Görüşmede',
  closed: 'Kapalı',
}
