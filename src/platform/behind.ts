import type { UseBehind } from './behind.types'

export const useBehind: UseBehind = (isBehind) => ({ 'aria-hidden': isBehind })
