import { isFromTheRight, isolate, startFromTheRight } from './isolate'
import { type Language, languages } from './languages'
import { type TextGroup, textsOf } from './texts'
import type { Namespace, TextKey, TextValues, Translate } from './textTypes'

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

type Found = { text: string; language: Language }

/** The text in this language, else in English, each time in the form that fits the count. */
function find(language: Language, namespace: Namespace, path: string, count: unknown): Found | undefined {
  const group = textsOf(language, namespace)
  const isPlural = typeof count === 'number' && languages.find(({ code }) => code === language)?.isPlural(count)
  const text = (isPlural && textAt(group, `${path}_plural`)) || textAt(group, path)
  if (text) return { text, language }
  return language === 'en' ? undefined : find('en', namespace, path, count)
}

/**
 * The lookup of one namespace. The language is asked for at every call; there is none while the app starts.
 * `onEnglish` hears of texts that the language lacks.
 */
export function translator<N extends Namespace>(
  namespace: N,
  language: () => Language | null,
  onEnglish = () => {},
): Translate<N> {
  function search(key: string, count: unknown): Found | undefined {
    const wanted = language() ?? 'en'
    const [path = key, other] = key.split(':').reverse()
    const found = find(wanted, (other as Namespace) ?? namespace, path, count)
    if (found && found.language !== wanted) onEnglish()
    return found
  }

  function t(key: string, values: TextValues<N> = {}): string {
    const found = search(key, values.count) ?? { text: key, language: 'en' }
    const sentence = found.text.replace(marker, '')
    let isMixed = false
    const filling = (name: string) => {
      const value = values[name]
      if (typeof value !== 'function') return value
      const say = translator(
        namespace,
        () => found.language,
        () => {
          isMixed = true
        },
      )
      return value(say)
    }
    // One pass with a function: a person may be called "{{count}}" or "$&".
    const filled = found.text.replace(marker, (_, name) => isolate(String(filling(name) ?? ''), sentence))
    // A sentence half of which is English is better English as a whole.
    if (isMixed) return translator(namespace, () => 'en')(key as TextKey<N>, values)
    return isFromTheRight(sentence) ? startFromTheRight(filled) : filled
  }

  t.named = (key: string, said: string | null | undefined, saidIn?: Language, values?: TextValues<N>): string => {
    const isKnown = !(said && language() === saidIn) && search(key, values?.count)
    return isKnown ? t(key, values) : (said ?? '')
  }

  t.parts = <Value>(key: string, values: Record<string, Value>) => {
    const text = search(key, values.count)?.text ?? key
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
