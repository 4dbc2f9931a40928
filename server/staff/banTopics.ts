/*
 * Holds the topics and titles a ban can have, in Turkish and English, and turns them into what the
 * apps show and what the server accepts. `topicsIn` lists them in one language for choosing, and
 * `reasonOf` takes the chosen keys back and finds the entries with both languages. Both read the
 * same table and share `needsDetail`, so the form and the check agree on when a note is needed.
 */
import type { BanCategory, BanTitle } from '@protocol/staff'
import { refuse } from '../core/refuse'

type Language = 'en' | 'tr'
type Words = Record<Language, string>
type Title = Words & { key: string }
type BanTopic = Words & { key: string; titles: Title[] }

const title = (key: string, tr: string, en: string): Title => ({ key, tr, en })
/**
 * One object shared by all topics, which is why its key alone tells nothing about the topic it was
 * chosen under.
 */
const OTHER = title('other', 'Diğer', 'Other')

/**
 * Appends the title for everything else, so it is last in each topic and no entry of the table has
 * to name it.
 */
const topic = (key: string, tr: string, en: string, ...titles: Title[]): BanTopic => ({
  ...title(key, tr, en),
  titles: [...titles, OTHER],
})

/** What people read when they are banned, and below it what the staff add for each other. */
const topics: BanTopic[] = [
  topic(
    'insult',
    'Hakaret ve nefret söylemi',
    'Insults and hate speech',
    title('swearing', 'Küfür', 'Swearing'),
    title('hate', 'Nefret söylemi', 'Hate speech'),
    title('threat', 'Tehdit', 'Threats'),
  ),
  topic(
    'sexual',
    'Cinsel içerik',
    'Sexual content',
    title('picture', 'Uygunsuz fotoğraf', 'Indecent picture'),
    title('voice', 'Mikrofonda uygunsuz davranış', 'Indecent behaviour on the microphone'),
  ),
  topic(
    'fraud',
    'Dolandırıcılık',
    'Fraud',
    title('coins', 'Sahte jeton satışı', 'Sale of coins that never came'),
    title('identity', 'Başkasının yerine geçme', 'Pretending to be somebody else'),
  ),
  topic(
    'spam',
    'Reklam ve spam',
    'Advertising and spam',
    title('links', 'Link paylaşımı', 'Posting links'),
    title('poaching', 'Başka uygulamaya davet', 'Inviting people to other apps'),
  ),
  topic('minor', 'Yaş sınırı', 'Age limit', title('under18', '18 yaşından küçük', 'Younger than 18')),
  topic(
    'cheating',
    'Hile',
    'Cheating',
    title('accounts', 'Birden fazla hesap', 'Several accounts'),
    title('games', 'Oyunlarda hile', 'Cheating in games'),
  ),
]

const needsDetail = ({ key }: Title): boolean => key === OTHER.key

/**
 * Once `key` and `titles` are taken out, `label` holds just the two languages. For 'tr' the topic
 * 'spam' becomes `{ key: 'spam', label: 'Reklam ve spam', … }`.
 */
export const topicsIn = (language: Language): BanCategory[] =>
  topics.map(({ key, titles, ...label }) => ({
    key,
    label: label[language],
    titles: titles.map((each): BanTitle => ({ key: each.key, label: each[language], needsDetail: needsDetail(each) })),
  }))

const SHORTEST_DETAIL = 10

/** Why somebody is banned, as the staff have chosen it. */
export function reasonOf(category: unknown, titleKey: unknown, detail: string): { topic: BanTopic; title: Title } {
  // The keys come as `unknown` from a request; one that matches nothing, or is absent, ends here.
  // The title is then sought only within this topic, so 'links' is refused under 'fraud'.
  const chosen = topics.find(({ key }) => key === category) ?? refuse('VALIDATION_ERROR', 'Konu seçin.')
  const why = chosen.titles.find(({ key }) => key === titleKey) ?? refuse('VALIDATION_ERROR', 'Başlık seçin.')
  // Counts the note as it is given, so callers trim it first. Nine characters are refused and ten
  // pass; under other titles the note may be empty.
  if (needsDetail(why) && detail.length < SHORTEST_DETAIL) {
    refuse('VALIDATION_ERROR', `"Diğer" için not en az ${SHORTEST_DETAIL} karakter olmalı.`)
  }
  return { topic: chosen, title: why }
}
