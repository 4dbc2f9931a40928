import type { Namespace, Translate } from '@/i18n/textTypes'

// Somebody without a name, within a sentence: `t('…', { name: name || someUser })`.

export const someUser = <N extends Namespace>(say: Translate<N>): string => say('common:user')
export const thisUser = <N extends Namespace>(say: Translate<N>): string => say('common:labels.thisUser')
