/*
 * Holds the words of made-up support chats: whole conversations in Turkish, three more in English,
 * the nagging of somebody who waits, and one opening complaint per topic. No speaker is stored
 * with a line; its place tells who says it, so index 0, 2, 4 belong to the person who asks and 1,
 * 3, 5 to the staff. Adding or dropping a single line in the middle therefore swaps the speakers
 * of everything after it. Each conversation here has an even number of lines, so the staff has the
 * last word.
 */
import type { SupportTopic } from '@protocol/support'

/** Who asks begins; then both take turns. */
export type Talk = { topic: SupportTopic; lines: readonly string[] }

/**
 * The tuple type promises at least one talk, so talks[0] is a Talk for the compiler and needs no
 * check for undefined. Not every topic has one: agency and other are missing, so a search by topic
 * can come back empty.
 */
export const talks: readonly [Talk, ...Talk[]] = [
  {
    topic: 'payment',
    lines: [
      'Merhaba, 1.000 coin aldım ama yüklenmedi.',
      'Merhaba, hemen bakıyorum. Sipariş numaranı yazabilir misin?',
      'GPA.000218',
      'Teşekkürler. "Coin Yükle" sayfasını bir kez açar mısın? Coinlerin yüklenmiş olmalı.',
      'Geldi, çok sağ olun 🙏',
      'Rica ederim, iyi eğlenceler!',
    ],
  },
  {
    topic: 'room',
    lines: [
      'Odada kimse beni duymuyor.',
      'Merhaba! Telefonunun ayarlarında mikrofon izni açık mı?',
      'Kapalıymış, açtım. Şimdi oldu.',
      'Süper. Başka bir şey olursa yaz.',
    ],
  },
  {
    topic: 'moderation',
    lines: [
      'Bir kullanıcı bana sürekli hakaret ediyor.',
      'Üzüldüm. Profilinden şikâyet ettin mi?',
      'Evet, az önce.',
      'Aldık, inceliyoruz. Bu arada onu engelleyebilirsin, sana yazamaz.',
    ],
  },
  {
    topic: 'account',
    lines: [
      'Takma adım hâlâ değişmedi.',
      'Merhaba, yeni adın onay bekliyordu, şimdi onaylandı.',
      'Teşekkürler!',
      'İyi günler 🌟',
    ],
  },
  {
    topic: 'games',
    lines: [
      'Ludo açılmıyor, ekran siyah kalıyor.',
      'Chrome’u güncelleyip yeniden dener misin?',
      'Düzeldi 👍',
      'Harika!',
    ],
  },
  {
    topic: 'vip_family',
    lines: [
      'Aileme başvuru geldi ama göremiyorum.',
      'Başvuruları aile reisi ve yöneticiler görür. Rolün üye görünüyor.',
      'Anladım, teşekkürler.',
      'Rica ederim.',
    ],
  },
]

/**
 * With satisfies each entry is checked as a Talk while the keys stay known, so ownTalks.rated
 * compiles and a misspelled key does not. A plain Record<string, Talk> annotation would lose that.
 */
export const ownTalks = {
  rated: {
    topic: 'room',
    lines: [
      'Hi, nobody can hear me in my room.',
      'Hello Can! Is the microphone allowed in the settings of your phone?',
      'It wasn’t. Works now, thank you!',
      'Great, enjoy your evening.',
    ],
  },
  skipped: {
    topic: 'account',
    lines: ['My new picture doesn’t show.', 'It was waiting for approval. Everybody can see it now.'],
  },
  unread: {
    topic: 'vip_family',
    lines: [
      'Can I move my VIP to another account?',
      'Let me ask my colleagues, one moment.',
      'Sure, thanks.',
      'I’m afraid VIP stays with the account that bought it. You can give VIP to a friend, though.',
    ],
  },
} satisfies Record<string, Talk>

/** What somebody writes who has waited for too long. */
export const impatient = ['Alo?', 'Orada mısınız?', 'Bekliyorum…', 'Lütfen cevap verin', '???', 'Hâlâ buradayım']

/**
 * Record over SupportTopic makes this list complete: a topic added to the protocol breaks the
 * build until it has a complaint here.
 */
export const complaints: Record<SupportTopic, string> = {
  payment: 'Ödeme yaptım ama coinlerim gelmedi.',
  account: 'Hesabıma başka bir telefondan giremiyorum.',
  agency: 'Ajans davetimi göremiyorum.',
  moderation: 'Biri beni odada tehdit ediyor, lütfen bakın.',
  room: 'Odam dondu, kimseyi duyamıyorum.',
  vip_family: 'VIP aldım ama çerçevem görünmüyor.',
  games: 'Oyun yarıda kaldı, coinlerim gitti.',
  other: 'Bir sorum var, yardımcı olur musunuz?',
}
