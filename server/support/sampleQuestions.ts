/*
 * Holds the questions and answers of the assistant in both languages, grouped by topic, and the
 * labels of the buttons below some answers. It is data without logic: `questions.ts` flattens it
 * once when it is loaded, and takes from there the categories, the suggestions and the replies.
 * The wording matters to the search as well. A typed word that begins a word of the question
 * counts two, one of the answer counts one, and a sum of one isn't enough. A rewritten question
 * can therefore stop being found by the words that found it before.
 */
import type { SupportTopic } from '@protocol/support'

/**
 * Whatever language an app asks for, `languageOf` turns it into one of these two, with English for
 * all but "tr". Names of topics, questions and labels of links are each looked up by it without a
 * fallback, so every text needs both. A third language would need its texts in all three places,
 * and `languageOf` would have to let it through.
 */
type Language = 'en' | 'tr'
/** The question and its answer. */
type Words = readonly [question: string, answer: string]
/**
 * The order of the questions is part of the data: an id is the topic and the place counted from 1,
 * so "Where did my coins go?" is "payment-4". A question put in before others shifts their ids,
 * and a `faqId` kept in an older line then means another one. The sample chats ask for "payment-1"
 * by name. New questions are best added at the end of their topic. The topics have to stand in the
 * order of `SUPPORT_TOPICS`, which a test compares. A `link` has to be a key of `links`, as the
 * button's label is looked up there; without one, the answer has no button.
 */
type Topic = {
  topic: SupportTopic
  icon: string
  name: Record<Language, string>
  questions: readonly { en: Words; tr: Words; link?: keyof typeof links }[]
}

/** Pages that answers lead to, and what the button says. */
export const links = {
  'yuvo://recharge': { en: 'Add coins', tr: 'Coin yükle' },
  'yuvo://vip': { en: 'VIP center', tr: 'VIP merkezi' },
  'yuvo://family': { en: 'Families', tr: 'Aileler' },
  'yuvo://level': { en: 'My level', tr: 'Seviyem' },
}

/** What people ask most, with answers that hold for this app. */
export const sampleQuestions: readonly Topic[] = [
  {
    topic: 'payment',
    icon: 'card-outline',
    name: { en: 'Coins', tr: 'Coin' },
    questions: [
      {
        en: [
          'I paid, but got no coins',
          'Open "Add Coins" once more. The app then asks the store for everything you paid for and brings what is missing. If nothing comes within a few minutes, connect to an agent.',
        ],
        tr: [
          'Ödedim ama coin gelmedi',
          '"Coin Yükle" sayfasını bir kez daha aç. Uygulama, ödediğin her şeyi mağazaya yeniden sorar ve eksik olanı yükler. Birkaç dakika içinde gelmezse bir temsilciye bağlan.',
        ],
        link: 'yuvo://recharge',
      },
      {
        en: [
          'Why can’t I buy coins?',
          'There is a daily limit for the number of purchases and for their sum. Both begin anew tomorrow. If purchases are switched off for your account, an agent can tell you why.',
        ],
        tr: [
          'Neden coin alamıyorum?',
          'Günlük alım adedinin ve tutarının bir sınırı var. İkisi de yarın yeniden başlar. Hesabında alım kapalıysa nedenini bir temsilciden öğrenebilirsin.',
        ],
      },
      {
        en: [
          'My payment is pending',
          'Some ways to pay take a while. The coins come by themselves as soon as the store has your money. You don’t have to pay again.',
        ],
        tr: [
          'Ödemem beklemede',
          'Bazı ödeme yöntemleri zaman alır. Mağaza paranı aldığında coinler kendiliğinden yüklenir. Yeniden ödemen gerekmez.',
        ],
      },
      {
        en: [
          'Where did my coins go?',
          'On the page "Add Coins", the button at the top right opens your history: every coin, diamond and bean, and your games.',
        ],
        tr: [
          'Coinlerim nereye gitti?',
          '"Coin Yükle" sayfasında sağ üstteki düğme geçmişini açar: her coin, elmas ve fasulye ile oyunların orada.',
        ],
        link: 'yuvo://recharge',
      },
    ],
  },
  {
    topic: 'account',
    icon: 'person-outline',
    name: { en: 'Account', tr: 'Hesap' },
    questions: [
      {
        en: [
          'I forgot my password',
          'On the sign-in page, press "Forgot Password?". You get a code on your phone number and choose a new password.',
        ],
        tr: [
          'Şifremi unuttum',
          'Giriş sayfasında şifreni unuttuğunu söyleyen bağlantıya dokun. Telefonuna bir kod gelir, sonra yeni bir şifre seçersin.',
        ],
      },
      {
        en: [
          'Why was I signed out?',
          'An account is open on one device at a time. When you sign in on another one, the first one is signed out. If that wasn’t you, change your password.',
        ],
        tr: [
          'Neden oturumum kapandı?',
          'Bir hesap aynı anda tek bir cihazda açık olur. Başka bir cihazda giriş yapınca ilki kapanır. Bunu sen yapmadıysan şifreni değiştir.',
        ],
      },
      {
        en: [
          'My new nickname doesn’t show',
          'New nicknames are checked first. Until yours is approved, the present one stays. After that you can change it again only after some time.',
        ],
        tr: [
          'Yeni takma adım görünmüyor',
          'Yeni takma adlar önce kontrol edilir. Onaylanana kadar şimdiki adın kalır. Sonraki değişiklik için biraz beklemen gerekir.',
        ],
      },
      {
        en: ['My new picture doesn’t show', 'Pictures are checked before others see them. That rarely takes long.'],
        tr: [
          'Yeni fotoğrafım görünmüyor',
          'Fotoğraflar, başkaları görmeden önce kontrol edilir. Bu çoğu zaman uzun sürmez.',
        ],
      },
    ],
  },
  {
    topic: 'agency',
    icon: 'business-outline',
    name: { en: 'Agencies', tr: 'Ajans' },
    questions: [
      {
        en: [
          'How do I become a broadcaster?',
          'An agency invites you. You find the invitation among your notifications, under "Invitations", and can accept or decline it there.',
        ],
        tr: [
          'Nasıl yayıncı olurum?',
          'Bir ajans seni davet eder. Daveti bildirimlerindeki davetler bölümünde bulur, orada kabul eder ya da reddedersin.',
        ],
      },
      {
        en: ['What do gifts bring me?', 'Gifts that you receive bring you diamonds, and they raise your charm level.'],
        tr: [
          'Hediyeler bana ne kazandırır?',
          'Aldığın hediyeler sana elmas kazandırır ve çekicilik seviyeni yükseltir.',
        ],
        link: 'yuvo://level',
      },
    ],
  },
  {
    topic: 'moderation',
    icon: 'shield-outline',
    name: { en: 'Safety', tr: 'Güvenlik' },
    questions: [
      {
        en: [
          'Somebody insults or threatens me',
          'Open their profile and report them: our team looks at every report. Block them too, then they can’t write to you. If you are in danger, call the police.',
        ],
        tr: [
          'Biri bana hakaret ya da tehdit ediyor',
          'Profilini açıp şikâyet et: ekibimiz her şikâyete bakar. Onu engelle, böylece sana yazamaz. Tehlikedeysen polisi ara.',
        ],
      },
      {
        en: [
          'What happens when I block somebody?',
          'You are no longer friends, you no longer follow each other, and neither can write to the other.',
        ],
        tr: ['Birini engellersem ne olur?', 'Arkadaşlığınız ve takipleşmeniz sona erer, birbirinize yazamazsınız.'],
      },
      {
        en: [
          'Why can’t I write in a room?',
          'The host may have closed the chat, or muted you. Ask the host, or try another room.',
        ],
        tr: [
          'Neden odada yazamıyorum?',
          'Oda sahibi sohbeti kapatmış ya da seni susturmuş olabilir. Ona sor ya da başka bir oda dene.',
        ],
      },
    ],
  },
  {
    topic: 'room',
    icon: 'mic-outline',
    name: { en: 'Rooms', tr: 'Oda' },
    questions: [
      {
        en: [
          'Nobody can hear me',
          'You need a seat with the microphone switched on. If it is on, look in the settings of your phone whether the app may use the microphone.',
        ],
        tr: [
          'Kimse beni duymuyor',
          'Bir koltukta olman ve mikrofonunun açık olması gerekir. Açıksa telefonunun ayarlarında uygulamanın mikrofon iznine bak.',
        ],
      },
      {
        en: ['How do I get a seat?', 'Tap a free one. Locked seats are for those whom the host invites.'],
        tr: [
          'Nasıl koltuğa çıkarım?',
          'Boş bir koltuğa dokun. Kilitli koltuklar, oda sahibinin davet ettikleri içindir.',
        ],
      },
      {
        en: [
          'Where has my room gone?',
          'A room that you minimise becomes a small bubble, and you still hear it. Tap the bubble to come back.',
        ],
        tr: [
          'Odam nereye gitti?',
          'Küçülttüğün oda küçük bir baloncuk olur, sesini duymaya devam edersin. Dönmek için baloncuğa dokun.',
        ],
      },
      {
        en: ['How do I open a room of my own?', 'On the first tab, press "Create Room", choose a name and a cover.'],
        tr: ['Kendi odamı nasıl açarım?', 'İlk sekmede oda oluşturma düğmesine dokun, bir ad ve kapak seç.'],
      },
    ],
  },
  {
    topic: 'vip_family',
    icon: 'diamond-outline',
    name: { en: 'VIP & family', tr: 'VIP ve aile' },
    questions: [
      {
        en: [
          'What does VIP bring me?',
          'Frames, entry effects and more, from level to level. The VIP center shows all.',
        ],
        tr: [
          'VIP bana ne kazandırır?',
          'Seviyeye göre çerçeveler, giriş efektleri ve daha fazlası. Hepsi VIP merkezinde.',
        ],
        link: 'yuvo://vip',
      },
      {
        en: [
          'How do I join a family?',
          'Choose one and apply. Its leaders answer you. To create a family of your own, you need a high enough wealth level.',
        ],
        tr: [
          'Bir aileye nasıl katılırım?',
          'Birini seç ve başvur, yöneticileri cevap verir. Kendi aileni kurmak için yeterli zenginlik seviyesi gerekir.',
        ],
        link: 'yuvo://family',
      },
      {
        en: [
          'How do I rise in level?',
          'Whoever gives gifts grows in wealth, whoever receives them in charm. Your level page shows what is missing.',
        ],
        tr: [
          'Seviyem nasıl yükselir?',
          'Hediye gönderenin zenginliği, hediye alanın çekiciliği artar. Seviye sayfan ne kadar kaldığını gösterir.',
        ],
        link: 'yuvo://level',
      },
    ],
  },
  {
    topic: 'games',
    icon: 'game-controller-outline',
    name: { en: 'Games', tr: 'Oyunlar' },
    questions: [
      {
        en: [
          'A game doesn’t start',
          'Games need WebGL. An update of Chrome and of "Android System WebView" often brings it.',
        ],
        tr: [
          'Oyun açılmıyor',
          'Oyunlar WebGL ister. Chrome ve "Android System WebView" güncellemesi çoğu zaman sorunu çözer.',
        ],
      },
      {
        en: ['I lost the connection during Ludo', 'A robot plays for you meanwhile. Come back and tap to take over.'],
        tr: ['Ludo oynarken bağlantım koptu', 'Bu arada yerine robot oynar. Geri dön ve devralmak için dokun.'],
      },
      {
        en: [
          'Where do I see what I have won?',
          'In your history, on the page "Add Coins" at the top right, under games.',
        ],
        tr: ['Kazandıklarımı nerede görürüm?', '"Coin Yükle" sayfasında sağ üstteki geçmişin oyunlar bölümünde.'],
        link: 'yuvo://recharge',
      },
    ],
  },
  {
    topic: 'other',
    icon: 'help-circle-outline',
    name: { en: 'Other', tr: 'Diğer' },
    questions: [
      {
        en: ['Where do I find my earlier chats?', 'The clock at the top of this page opens all that have ended.'],
        tr: ['Eski sohbetlerimi nerede bulurum?', 'Bu sayfanın üstündeki saat, biten bütün sohbetlerini açar.'],
      },
      {
        en: [
          'I have an idea for the app',
          'We like to hear it! Write it here, or send it as feedback from the page "Help".',
        ],
        tr: [
          'Uygulama için bir önerim var',
          'Duymak isteriz! Buraya yaz ya da "Yardım" sayfasından geri bildirim gönder.',
        ],
      },
    ],
  },
]
