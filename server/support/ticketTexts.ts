/**
 * Holds the words of Can's tickets and the staff's replies, which sampleTickets joins. The order
 * of the questions matters: place sets age, status, priority and id, and the first three get the
 * receipt, the frozen screen and the cat as pictures, so a new question belongs further down. A
 * category must also be a key of answers, or its replies come out empty. Of each pair there, the
 * question becomes the first reply and the solution the third, with a fixed line of Can's between.
 * Several greet him by name, so they fit no other person's tickets.
 */
type Question = readonly [category: string, subject: string, message: string]

/** What Can has asked over a year, the newest first. */
export const questions: readonly Question[] = [
  ['billing', 'Jetonlar gelmedi', 'Dün akşam 1.100 jetonluk paketi aldım, para çekildi ama bakiyem aynı. Makbuz ekte.'],
  ['technical', 'Oda dondu', 'Odada otururken ekran bir anda dondu. Sesler devam etti, ama hiçbir düğme çalışmadı.'],
  ['other', 'Feedback', 'Kedim ekranda gezinip odadan çıkıyor. Bir tuş kilidi olsa ne güzel olurdu 🐈'],
  [
    'feature',
    'Odalar için takvim',
    'Takip ettiğim odaların ne zaman açılacağını önceden görebilsem hiçbirini kaçırmam.',
  ],
  ['account', 'E-posta adresim değişti', 'Eski adresime artık giremiyorum. Hesabı yeni adrese taşıyabilir miyiz?'],
  [
    'technical',
    'Mikrofon sesi kısık',
    'Kulaklıkla konuşunca herkes sesimin çok kısık geldiğini söylüyor. Kulaklıksız sorun yok.',
  ],
  ['billing', 'İki kez ödeme alındı', 'Aynı paket için kartımdan iki kez para çekilmiş. Birini iade eder misiniz?'],
  [
    'feature',
    'Gitar için ses modu',
    'Çalarken ses kesiliyor, sanırım gürültü sanılıyor. Müzisyenler için bir ayar olabilir mi?',
  ],
  [
    'technical',
    'Bildirimler geç geliyor',
    'Mesaj bildirimleri bazen yarım saat sonra düşüyor. Telefonun pil tasarrufu kapalı.',
  ],
  ['account', 'Kullanıcı adım', 'Adımı değiştirmek istiyorum ama hep "alınmış" diyor. O hesap yıllardır boş duruyor.'],
  ['other', 'Teşekkürler', 'Geçen haftaki sorunumu çok hızlı çözdünüz. Bunu da yazmak istedim.'],
  ['technical', 'Hediye animasyonu takılıyor', 'Büyük hediyelerde ekran birkaç saniye takılıyor. Telefonum üç yıllık.'],
  ['billing', 'Fatura istiyorum', 'Mart ayındaki alışverişlerim için fatura alabilir miyim?'],
  ['feature', 'Sözleri göster', 'Odada şarkı çalarken sözleri de aksa birlikte söyleriz.'],
  ['account', 'Telefonum çalındı', 'Telefonum çalındı. Oradaki oturumu kapatabilir misiniz? Çok acil!'],
  ['technical', 'Fotoğraf yüklenmiyor', 'Profil fotoğrafım yüzde doksanda kalıyor. Başka ağda da denedim.'],
  ['other', 'Kaba bir kullanıcı', 'Dün odada biri herkese hakaret etti. Adını ve saatini yazabilirim.'],
  ['billing', 'Yanlış paketi aldım', 'Küçük paketi alacaktım, yanlışlıkla büyüğüne bastım. Geri alma şansım var mı?'],
  ['feature', 'Daha çok koltuk', 'Kalabalık akşamlarda on iki koltuk yetmiyor. Yirmi olsa dolar.'],
  ['technical', 'Çeviri hatası', 'Almanca ayarlar sayfasında iki satır İngilizce kalmış.'],
  ['account', 'Doğum tarihim yanlış', 'Kaydolurken yılı yanlış seçmişim. Nereden düzeltebilirim?'],
  ['technical', 'Bluetooth kopuyor', 'Arabaya binince ses telefondan gelmeye devam ediyor.'],
  ['other', 'Etkinlik fikri', 'Her ayın ilk cuması açık mikrofon gecesi yapsak? Ben sunarım!'],
  ['billing', 'Kartım reddedildi', 'Bankam sorun olmadığını söylüyor ama ödeme hep reddediliyor.'],
  ['feature', 'Sessiz giriş', 'Odaya girerken herkese haber gitmese bazen daha rahat dinlerim.'],
  ['technical', 'Uygulama açılmıyor', 'Güncellemeden sonra açılışta logo ekranında kalıyor.'],
  ['account', 'Eski hesabım', 'İki yıl önceki hesabımı geri açabilir miyim? Arkadaşlarım hep orada.'],
  ['technical', 'Yankı var', 'Aynı odada iki telefonla girince korkunç bir yankı oluyor.'],
  ['feature', 'Koyu olmayan tema', 'Güneşte ekranı okuyamıyorum. Açık renkli bir tema gelir mi?'],
  ['other', 'Basın sorusu', 'Üniversite gazetemiz için sesli odalar hakkında yazıyorum. Kiminle konuşabilirim?'],
  ['billing', 'Promosyon jetonu', 'Hafta sonu kampanyasının ek jetonları yüklenmedi.'],
  ['technical', 'Video siyah', 'Odada birlikte izlerken bende yalnız ses var, görüntü siyah.'],
  ['account', 'Bağlı cihazlar', 'Hesabıma hangi cihazlardan girildiğini görebilir miyim?'],
  ['feature', 'Şarkı listesi', 'Çaldığımız şarkıları sonradan görebileceğimiz bir liste olsa.'],
  ['technical', 'Saat yanlış', 'Mesajların saati iki saat geri görünüyor. Berlin’deyim.'],
  ['other', 'Çıkartma önerisi', 'Gitar çalan bir kedi çıkartması lazım. Hatta çizdim bile!'],
  ['billing', 'VIP süresi', 'Otuz günlük VIP aldım, yirmi sekizinci günde bitti.'],
  ['technical', 'Arama boş', 'Türkçe karakterle arayınca kimseyi bulamıyor.'],
  ['account', 'Şifre e-postası', 'Şifre sıfırlama e-postası gelmiyor. Gereksiz kutusuna da baktım.'],
  ['feature', 'Bas sesi', 'Kulaklık için küçük bir ses ayarı ekranı harika olurdu.'],
  ['technical', 'Pil çabuk bitiyor', 'Bir saatlik odada pilin yüzde otuzu gidiyor.'],
  ['other', 'Dil kulübü', 'Almanca öğrenenler için bir oda açtım. Ana sayfada yer alabilir miyiz?'],
  ['billing', 'Para birimi', 'Fiyatlar lira görünüyor, kartım avro. Değiştirebilir miyim?'],
  ['technical', 'Klavye kapanmıyor', 'Mesaj yazdıktan sonra klavye ekranda kalıyor.'],
  ['other', 'İlk mesajım', 'Merhaba! Burası gerçekten okunuyor mu, merak ettim 🙂'],
]

/** By category: what the staff asks first, and how it ends. */
export const answers: Record<string, readonly [question: string, solution: string]> = {
  technical: [
    'Merhaba Can, hangi telefonu ve hangi sürümü kullanıyorsun?',
    'Sorunu bulduk ve düzelttik. Uygulamayı güncellemen yeterli.',
  ],
  billing: [
    'Merhaba Can, siparişin numarasını da yazar mısın? Makbuzda en üstte durur.',
    'Siparişini bulduk ve düzelttik. Gecikme için özür dileriz.',
  ],
  feature: [
    'Güzel fikir! Bunu en çok ne zaman kullanırdın?',
    'Önerini ekibe ilettik. Bir gün görürsen bil ki senin sayende.',
  ],
  account: [
    'Merhaba Can, hesabın senin olduğundan emin olmalıyız. Son girdiğin odanın adı neydi?',
    'Hesabını düzelttik. Bir daha olursa hemen yaz.',
  ],
  other: ['Merhaba Can, biraz daha anlatır mısın?', 'Yazdığın için teşekkürler, hepsini okuduk.'],
}
