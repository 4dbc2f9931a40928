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
