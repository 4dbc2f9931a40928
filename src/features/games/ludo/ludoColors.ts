import { palette } from '@/ui/theme'

/** What lies beside the game's pictures. */
export const ludoColors = {
  /** Cards, from top to bottom. */
  card: ['#3a2fb0', '#171250'],
  edge: '#8db4ff',
  /** Behind short texts on a picture. */
  shade: 'rgba(10,8,50,0.72)',
  /** On light blue cards. */
  night: '#0e2a5e',
  /** On yellow buttons. */
  dark: '#5a2400',
  gold: palette.gold.light,
} as const

/** Questions and notices of the game: wood and gold, as its board. */
export const ludoNotice = {
  iconColor: palette.gold.light,
  skin: { card: '#4a2a14', edge: '#b9823a', quiet: '#6b4423', words: '#f3dfc2' },
} as const
