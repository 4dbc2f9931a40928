import type { TextValues } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'

/** The same in every language, until a translation is added. */
const texts = {
  title: 'Hediye Merkezi',
  empty: 'Henüz ödülün yok',
  self: 'Kendine',
  send: 'Gönder',
  days: 'gün',
  hint: 'gönderince başlar',
  hintPack: 'gönderince hakka eklenir',
  sendTitle: 'Kime gönderilsin?',
  idPlaceholder: 'ID gir (playerId / özel ID)',
  searchBtn: 'Ara',
  orFriends: 'veya arkadaşlarından seç',
  searchFriends: 'Arkadaş ara...',
  noFriends: 'Arkadaş yok — yukarıdan ID ile gönderebilirsin',
  notFound: 'Bulunamadı',
  notFoundMsg: 'Bu ID ile kullanıcı bulunamadı.',
  error: 'Hata',
  confirmSend: '"{{item}}" ({{days}}g) {{name}} kişisine gönderilsin mi?',
  confirmSendPack: '"{{item}}" {{name}} kişisine gönderilsin mi?',
  cancel: 'Vazgeç',
  sent: 'Gönderildi!',
  sentMsg: '"{{item}}" {{who}} gönderildi.',
  sendFailed: 'Gönderilemedi',
  selfTitle: 'Kendine uygula',
  selfMsg: '"{{item}}" ({{days}}g) kendine uygulansın mı? Süre şimdi başlar.',
  selfMsgPack: '"{{item}}" kendine uygulansın mı? {{count}} resimli mesaj hakkın eklenir.',
  selfMsgFlyPack: '"{{item}}" kendine uygulansın mı? {{count}} uçan mesaj hakkın eklenir.',
  apply: 'Uygula',
  done: 'Tamam',
  selfDone: 'Kendine uygulandı!',
}

export function useRewardText() {
  const t = useText('screens')
  return (key: keyof typeof texts, values: TextValues = {}): string => t(`rewardCenter.${key}`, texts[key], values)
}
