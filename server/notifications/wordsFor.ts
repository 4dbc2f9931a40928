import type { Db } from '../core/db'

export type Words = readonly [title: string, message: string]

/**
 * For what apps have no words of their own: title and message in the language in which somebody reads.
 * `values` take the places of their markers, such as "{name}".
 */
export function wordsFor<Key extends string>(
  { languages }: Pick<Db, 'languages'>,
  userId: string,
  texts: Record<'en' | 'tr', Record<Key, Words>>,
  key: Key,
  values: Record<string, string | number> = {},
): { title: string; message: string } {
  const language = languages.get(userId) ?? 'en'
  const [title, message] = texts[language][key]
  return {
    title,
    message: message.replace(/{(\w+)}/g, (_marker, name) => values[name]?.toLocaleString(language) ?? ''),
  }
}
