import type { UseBehind } from './behind.types'

// Phones leave out views that only place others. One that comes and goes with what lies in front would tear its content
// out of the page for a moment, and take the keyboard from whoever types there.
export const useBehind: UseBehind = (isBehind) => ({ 'aria-hidden': isBehind, collapsable: false })
