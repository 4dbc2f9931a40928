import type { SupportFaqCategory, SupportFaqItem } from '@protocol/support'
import { plainText } from '@/ui/text/plainText'
import { refuse } from '../core/refuse'
import type { NewLine } from './chats'
import { links, sampleQuestions } from './sampleQuestions'

const SUGGESTED = 3
/** Half of all questions begin with these: they say nothing of the one that is meant. */
const askingWords = ['how', 'what', 'when', 'where', 'why', 'who', 'can', 'the', 'nasil', 'neden', 'nerede', 'nereye']

const languageOf = (lang: string) => (lang === 'tr' ? 'tr' : 'en')

const questions = sampleQuestions.flatMap((topic) =>
  topic.questions.map((question, i) => ({ ...question, topic: topic.topic, _id: `${topic.topic}-${i + 1}` })),
)

export const categories = (lang: string): SupportFaqCategory[] =>
  sampleQuestions.map(({ topic, icon, name }) => ({
    ...{ _id: topic, topic, icon, name: name[languageOf(lang)] },
    items: questions
      .filter((question) => question.topic === topic)
      .map((question) => ({ _id: question._id, question: question[languageOf(lang)][0] })),
  }))

const wordsOf = (text: string): string[] =>
  plainText(text)
    .split(/[^\p{L}\p{N}]+/u)
    .filter((word) => word.length > 2 && !askingWords.includes(word))

/** Questions that share words with a text, those with most of them first. A word's beginning will do: people still type. */
export function suggest(text: string, lang: string): SupportFaqItem[] {
  const wanted = wordsOf(text)
  return (
    questions
      .map(({ _id, ...question }) => {
        const [asked, answer] = question[languageOf(lang)]
        const count = (told: string) =>
          wanted.filter((word) => wordsOf(told).some((known) => known.startsWith(word))).length
        return { _id, question: asked, score: count(asked) * 2 + count(answer) }
      })
      // A single word of an answer says little.
      .filter(({ score }) => score > 1)
      .sort((one, other) => other.score - one.score)
      .slice(0, SUGGESTED)
      .map(({ _id, question }) => ({ _id, question }))
  )
}

/** The question as the person's own line, and what the assistant says to it. */
export function answerTo(faqId: string, lang: string): NewLine[] {
  const known = questions.find(({ _id }) => _id === faqId) ?? refuse('FAQ_NOT_FOUND', 'There is no such question.', 404)
  const language = languageOf(lang)
  const [question, answer] = known[language]
  const link = known.link && { link: known.link, linkLabel: links[known.link][language] }
  return [
    { from: 'user', type: 'text', text: question, faqId },
    { from: 'bot', type: 'text', text: answer, ...link },
  ]
}
