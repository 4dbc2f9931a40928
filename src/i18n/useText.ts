import { i18n } from './i18n'
import type { Namespace, Translate } from './textTypes'

/** The texts of one namespace, drawn anew when the language changes. */
export function useText<N extends Namespace>(namespace: N): Translate<N> {
  return i18n.bind(namespace)
}
