import type { Language } from './languages'
import type { Namespace, TextValues, Translate } from './textTypes'

const lookUp = ((key: string, _rest?: string | TextValues) => key) as Translate<Namespace>
lookUp.parts = (key) => [key]

/** The app's texts, outside widgets. Keys without a namespace in front belong to "common". */
export const i18n = {
  /** Null until the stored choice or the device's language is known. */
  language: null as Language | null,
  t: lookUp as Translate<'common'>,
  /** The lookup of one namespace. */
  bind: <N extends Namespace>(_namespace: N): Translate<N> => lookUp as unknown as Translate<N>,
  /** Resolves once the new language is current; every text on the page is then drawn anew. */
  async change(_language: Language): Promise<void> {},
  /** Reads the stored choice, else the device's language. The first texts are English until then. */
  async start(): Promise<void> {},
}
