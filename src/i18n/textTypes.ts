import type auth from './en/auth.json'
import type common from './en/common.json'
import type components from './en/components.json'
import type liveRoom from './en/liveRoom.json'
import type screens from './en/screens.json'
import type { Language } from './languages'

/** English is the reference: its files say which texts exist. */
type Texts = {
  common: typeof common
  auth: typeof auth
  screens: typeof screens
  liveRoom: typeof liveRoom
  components: typeof components
}

export type Namespace = keyof Texts

type Path<Group> = {
  [Key in keyof Group & string]: Group[Key] extends string ? Key : `${Key}.${Path<Group[Key]>}`
}[keyof Group & string]

/** "alerts.copied" of the namespace, or any text with its namespace in front: "common:alerts.copied". */
export type TextKey<N extends Namespace> =
  Path<Texts[N]> | { [Other in Namespace]: `${Other}:${Path<Texts[Other]>}` }[Namespace]

/**
 * Values for the text's markers by name. `count` also chooses between singular and plural.
 * A word of ours is looked up by `say`, in the language that the sentence was found in: `{ type: (say) => say('mall.free') }`.
 */
export type TextValues<N extends Namespace = 'common'> = { count?: number } & Record<
  string,
  string | number | undefined | ((say: Translate<N>) => string)
>

export type Translate<N extends Namespace> = {
  (key: TextKey<N>, values?: TextValues<N>): string
  /**
   * What the service names: the app's word, if there is one, else `said`. Whoever reads the language that the service
   * has said it in reads that.
   */
  named(key: string, said: string | null | undefined, saidIn?: Language, values?: TextValues<N>): string
  /** The text cut at its markers, for values that are widgets: "won ", coins, " coins". */
  parts<Value>(key: TextKey<N>, values: Record<string, Value>): (string | Value)[]
}
