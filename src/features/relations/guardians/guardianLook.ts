import { palette } from '@/ui/theme'

/** Colours of all that belongs to guardians. Gradients of buttons run from left to right. */
export const GD = {
  sheetText: '#ffffff',
  sheetTextSoft: 'rgba(255,255,255,0.65)',
  accent: palette.magenta.base,
  applyBtn: [palette.cyan.deep, palette.magenta.base],
  cardFill: 'rgba(80,224,255,0.08)',
  cardStroke: 'rgba(80,224,255,0.4)',
  progressStroke: palette.cyan.edge,
  chipOff: 'rgba(255,255,255,0.14)',
  giftBadge: ['#ff862c', '#ffeb61'],
  /** From top to bottom. */
  pageBg: [palette.bg700, palette.bg800, palette.bg900],
} as const
