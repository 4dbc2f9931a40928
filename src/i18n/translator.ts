import { isFromTheRight, isolate, startFromTheRight } from './isolate'
import { type Language, languages } from './languages'
import { type TextGroup, textsOf } from './texts'
import type { Namespace, TextValues, Translate } from './textTypes'

const marker = /\{\{(\w+)\}\}/g

/** The text at "buttons.ok". A group is none, and neither is what every object has, such as "constructor". */
function textAt(group: TextGroup | undefined, path: string): string | undefined {
  let found: string | TextGroup | undefined = group
  for (const key of path.split('.')) {
    if (typeof found !== 'object' || !Object.hasOwn(found, key)) return undefined
    found = found[key]
  }
  return typeof found === 'string' ? found : undefined
}

/** The text in this language, else in English, each time in the form that fits the count. */
function find(language: Language, namespace: Namespace, path: string, count: unknown): string | undefined {
  const group = textsOf(language, namespace)
  const isPlural = typeof count === 'number' && languages.find(({ code }) => code === language)?.isPlural(count)
  const text = (isPlural && textAt(group, `${path}_plural`)) || textAt(group, path)
  return text || (language === 'en' ? undefined : find('en', namespace, path, count))
}

/** The lookup of one namespace. The language is asked for at every call; there is none while the app starts. */
export function translator<N extends Namespace>(namespace: N, language: () => Language | null): Translate<N> {
  function raw(key: string, count: unknown, defaultText?: string): string {
    const [path = key, other] = key.split(':').reverse()
    return find(language() ?? 'en', (other as Namespace) ?? namespace, path, count) ?? defaultText ?? path
  }

  function t(key: string, ...rest: [string, TextValues?] | [TextValues?]): string {
    const [defaultText, values] = typeof rest[0] === 'string' ? [rest[0], rest[1]] : [undefined, rest[0]]
    // One pass with a function: a person may be called "{{count}}" or "$&".
    const text = raw(key, values?.count, defaultText)
    const sentence = text.replace(marker, '')
    const filled = text.replace(marker, (_, name) => isolate(String(values?.[name] ?? ''), sentence))
    return isFromTheRight(sentence) ? startFromTheRight(filled) : filled
  }

  t.parts = <Value>(key: string, values: Record<string, Value>) => {
    const text = raw(key, values.count)
    return (
      (isFromTheRight(text) ? startFromTheRight(text) : text)
        .split(marker)
        // Every second piece is the name of a marker.
        .map((piece, i) => (i % 2 === 0 ? piece : values[piece]))
        .filter((piece) => piece !== '' && piece !== undefined)
    )
  }

  return t as Translate<N>
}
