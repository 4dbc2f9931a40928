/*
 * Makes up the chat that a sample family starts with. Sender, moment and text follow from a
 * message's index: the scripted lines are spread over evenings and begin again when they run out,
 * and the entries in special then override single messages. The family must have its members
 * already, more than three of them, because speakers are found by their place among them. The
 * result runs from the oldest to the newest with no two at the same moment, as stored messages
 * have to.
 */
import { photoOf } from '../chat/sampleMedia'
import { idOf } from '../people/samplePeople'
import type { StoredFamilyMessage } from './families'
import { membersOf, type StoredFamily } from './families'

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE
/**
 * Five evenings, so the 45 lines come once and the first 30 again. It has to be a multiple of
 * IN_ONE_EVENING, or the evenings would shift by parts of a day.
 */
const COUNT = 75
const IN_ONE_EVENING = 15

/** Three evenings. Who says what: 0 leads the family. */
const lines: [by: number, text: string][] = [
  [0, 'İyi akşamlar canlarım 🌙'],
  [3, 'Hoş geldin reis'],
  [1, 'Selam millet, çayı koydum'],
  [4, 'Bugün kim mikrofonda?'],
  [2, 'Ben buradayım, on dakikaya odadayım 🎤'],
  [5, '😂😂'],
  [0, 'Dünkü sazlı gece çok güzeldi, kaydı olan var mı?'],
  [6, 'Bende var, akşam atarım'],
  [1, 'O şarkıyı bir daha isteriz!'],
  [7, 'Yeni gelenlere hoş geldiniz diyelim 👋'],
  [8, 'Hoş bulduk, kalabalıkmışız'],
  [2, 'Görevleri unutmayın, ikinci kademeye az kaldı. Birkaç dakika koltukta oturmak bile yetiyor.'],
  [9, 'Tamamdır 👍'],
  [0, 'Yarın aynı saatte'],
  [3, 'İyi geceler 💛'],

  [1, 'Millet, bu akşam Berlin’den bir misafirim var 🎸'],
  [0, 'Gelsin gelsin, yerimiz çok'],
  [5, 'Ne çalıyor?'],
  [1, 'Ne istersen'],
  [6, 'O zaman Neşet Ertaş 😄'],
  [1, 'Bak onu bilmiyor olabilir'],
  [2, 'Öğretiriz'],
  [7, 'Ben biraz geç geleceğim, kızı uyutuyorum'],
  [0, 'Öp bizim için 😘'],
  [8, 'Kahveler hazır ☕'],
  [9, 'Ses bende mi gidip geliyor?'],
  [2, 'Sende. Çık gir bir'],
  [9, 'Düzeldi, sağ ol'],
  [4, 'Bu gece efsaneydi ya'],
  [0, 'Siz efsanesiniz 💜'],

  [4, 'Hâlâ dünkü şarkı dilimde'],
  [2, 'Bende de'],
  [0, 'Başvurular birikmiş, yarın bakarım'],
  [3, 'Biri benim kuzenim, çok güzel bağlama çalar'],
  [0, 'Öyle söylesene!'],
  [5, 'Savaş ne zaman?'],
  [0, 'Ay Işığı davet ederse hazırız 💪'],
  [6, 'Onlar 480 kişi…'],
  [1, 'Biz de on iki kişiyiz ama kalbimiz büyük'],
  [7, '😂😂😂'],
  [2, 'Güldürmeyin, yan odada çocuk uyuyor'],
  [8, 'Yarın kimler var?'],
  [9, 'Ben'],
  [4, 'Ben de'],
  [0, 'Herkes 🌙'],
]

/** Once, in place of what is said at that moment. */
const special: Record<number, Partial<StoredFamilyMessage>> = {
  6: { message: 'Liste burada: https://example.com/gece-listesi' },
  21: photo('ayse', 2),
  23: { message: 'Nerede bu? Çok güzelmiş 😍' },
  38: photo('can', 5),
  52: {
    message:
      'Arkadaşlar cuma günü büyük gece var, herkes bir şarkı seçsin. Sırayı ben tutuyorum, geç kalan sona kalır 😄',
  },
  68: photo('elif', 1),
  74: { message: 'Bu akşam görüşürüz o zaman 🌙' },
}

/**
 * special calls this while the module loads, before this line is reached. That works for a
 * function declaration; a const arrow would fail.
 */
function photo(who: string, number: number): Partial<StoredFamilyMessage> {
  return { from: idOf(who), message: '', imageUrl: photoOf(who, number).media.compressedUrl }
}

/** Some evenings of a family from ten on, the last one yesterday's. */
export function sampleTalk(family: StoredFamily, now: number): StoredFamilyMessage[] {
  const people = membersOf(family)
  // Midnight today less two hours, so ten in the evening yesterday by the server's local time.
  const lastEvening = new Date(now).setHours(0, 0, 0, 0) - 120 * MINUTE
  return Array.from({ length: COUNT }, (_, i) => {
    const round = Math.floor(i / IN_ONE_EVENING)
    // Roles 0 to 2 are always the first three members. The others move on by two each evening:
    // among twelve people, role 3 is place 6 at first and place 8 the next time.
    const [by, message] = lines[i % lines.length] ?? [0, '']
    // Runs from -4 for the first evening to 0 for the last. Within an evening messages are two
    // minutes apart, from 22:00 to 22:28.
    const nightsLater = round + 1 - COUNT / IN_ONE_EVENING
    return {
      _id: idOf(`${family._id} talk ${i}`),
      // Other guests each evening.
      from: people[by < 3 ? by : 3 + ((by + round * 2) % (people.length - 3))]?.userId ?? '',
      at: lastEvening + nightsLater * DAY + (i % IN_ONE_EVENING) * 2 * MINUTE,
      message,
      ...special[i],
    }
  })
}
