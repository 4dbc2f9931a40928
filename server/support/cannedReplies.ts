/*
 * Holds the ready-made replies for support as pairs of title and text, and turns them into records
 * with ids.
 */
import type { SupportCannedReply } from '@protocol/support'

/**
 * Pairs keep the list short to edit; the ids are added below.
 */
const replies: [title: string, text: string][] = [
  ['Karşılama', 'Merhaba, Yuvo Destek’e hoş geldin. Hemen bakıyorum.'],
  ['Bekletme', 'Kontrol ediyorum, bir iki dakika sürebilir. Lütfen ayrılma.'],
  ['Sipariş numarası', 'Mağazadan gelen e-postadaki sipariş numarasını (GPA ile başlar) yazabilir misin?'],
  ['Coin yeniden yükleme', '"Coin Yükle" sayfasını bir kez kapatıp aç. Ödediğin coinler kendiliğinden yüklenir.'],
  ['Ekran görüntüsü', 'Gördüğün ekranın bir fotoğrafını buradan gönderebilir misin?'],
  ['Şikâyet alındı', 'Teşekkürler, şikâyetini aldık. İnceleyip gerekeni yapacağız.'],
  ['Mikrofon izni', 'Telefonunun ayarlarından uygulamanın mikrofon iznini açıp odaya yeniden girer misin?'],
  ['Yardımcı olabildim mi?', 'Başka yardımcı olabileceğim bir şey var mı?'],
  ['Kapanış', 'Yazdığın için teşekkürler, iyi eğlenceler!'],
  ['Welcome (English)', 'Hello and welcome to Yuvo Support. I’m looking into it right now.'],
]

/**
 * Ids come from the position, so the first is `canned-1`. A reply put in the middle shifts the ids
 * of those after it; one added at the end shifts none.
 */
export const cannedReplies: SupportCannedReply[] = replies.map(([title, text], i) => ({
  _id: `canned-${i + 1}`,
  title,
  text,
}))
