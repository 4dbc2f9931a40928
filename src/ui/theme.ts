import type { TextStyle, ViewStyle } from 'react-native'

const cyan = {
  deep: '#0090c8',
  base: '#00dcff',
  light: '#50e0ff',
  soft: 'rgba(80,224,255,0.12)',
  edge: 'rgba(80,224,255,0.4)',
}
const magenta = {
  deep: '#c8208c',
  base: '#ff5aa8',
  light: '#ff7ab8',
  soft: 'rgba(255,90,170,0.12)',
  edge: 'rgba(255,90,170,0.4)',
}

/** Raw colours. Screens take `colors` where a name by use exists. */
export const palette = {
  bg900: '#02060a',
  bg800: '#04101a',
  bg700: '#06202c',
  bg600: '#0a3850',
  bg500: '#186a8c',
  cyan,
  magenta,
  gold: { base: '#ffc850', light: '#ffd070', deep: '#c89048' },
  emerald: { base: '#34d399', soft: 'rgba(52,211,153,0.15)' },
  ruby: { base: '#ef4444', light: '#f87171', soft: 'rgba(239,68,68,0.15)', edge: 'rgba(239,68,68,0.45)' },
  amber: { base: '#f59e0b', soft: 'rgba(245,158,11,0.18)', edge: 'rgba(245,158,11,0.45)' },
  glass: {
    base: 'rgba(255,255,255,0.06)',
    soft: 'rgba(255,255,255,0.04)',
    border: 'rgba(80,224,255,0.15)',
    borderSoft: 'rgba(255,255,255,0.08)',
    edge: 'rgba(255,255,255,0.22)',
  },
  overlay: {
    base: 'rgba(2,6,10,0.6)',
    soft: 'rgba(2,6,10,0.3)',
    medium: 'rgba(2,6,10,0.5)',
    strong: 'rgba(2,6,10,0.75)',
    dimmer: 'rgba(2,6,10,0.85)',
  },
  gender: { male: '#2E90FA', female: '#FF74B1', other: '#8664F7' },
  vipNickname: {
    colors: [
      '#e056fd',
      '#c44df5',
      '#a855f7',
      '#7c6ef9',
      '#22d3ee',
      '#38c8e8',
      '#fbbf24',
      '#f9a43e',
      '#e056fd',
    ] as const,
  },
}

/** Colours named by use. */
export const colors = {
  background: palette.bg800,
  surface: palette.bg700,
  surfaceHigh: palette.bg600,
  surfaceModal: palette.bg700,

  primary: cyan.base,
  primaryDim: cyan.deep,
  primaryFade: cyan.soft,
  primaryBorder: cyan.edge,
  accent: magenta.base,
  accentDim: magenta.deep,
  accentFade: magenta.soft,
  accentBorder: magenta.edge,

  text: '#FFFFFF',
  textSecondary: 'rgba(255,255,255,0.65)',
  textMuted: 'rgba(255,255,255,0.4)',
  border: 'rgba(80,224,255,0.12)',
  borderLight: 'rgba(255,255,255,0.06)',

  success: palette.emerald.base,
  successFade: palette.emerald.soft,
  error: palette.ruby.base,
  errorFade: palette.ruby.soft,
  errorBorder: palette.ruby.edge,
  errorBorderSoft: 'rgba(239,68,68,0.35)',
  warning: palette.amber.base,
  warningFade: palette.amber.soft,
  warningBorder: palette.amber.edge,
  gold: palette.gold.base,
  goldLight: palette.gold.light,
  goldDeep: palette.gold.deep,

  online: palette.emerald.base,
  offline: 'rgba(255,255,255,0.25)',
  genderMale: palette.gender.male,
  genderFemale: palette.gender.female,
  genderOther: palette.gender.other,

  overlay: palette.overlay.base,
  overlayLight: palette.overlay.soft,
  overlayMedium: palette.overlay.medium,
  overlayStrong: palette.overlay.strong,
  white: '#FFFFFF',
  black: '#000000',
  transparent: 'transparent',
}

/** What a page is written and drawn with. `colors` is one for the app's dark pages. */
export type Ink = Record<
  'background' | 'surface' | 'text' | 'textSecondary' | 'textMuted' | 'border' | 'success' | 'error',
  string
>

/** For fields and lines on dark pages. */
export const glass: Ink = { ...colors, surface: palette.glass.base, border: colors.primaryBorder }

/** For white pages. */
export const paper: Ink = {
  background: '#ffffff',
  surface: '#ffffff',
  text: palette.bg700,
  textSecondary: '#4a6472',
  textMuted: '#647a86',
  border: '#d9e4ea',
  success: '#22c55e',
  error: '#ff4444',
}

/** `system` is the device's own one. Without a name, browsers would choose it by the page's language. */
export const fonts = { sans: 'Inter', accent: 'Inter', mono: 'monospace', system: 'system-ui' }

// Short texts, also Arabic ones, begin below each other at the left.
const text = (fontSize: number, lineHeight: number, rest: TextStyle = {}) =>
  ({ fontFamily: fonts.sans, fontSize, lineHeight, textAlign: 'left', ...rest }) satisfies TextStyle

/** After one of the text styles, for paragraphs and what people write: they begin at the side of their own letters. */
export const paragraph = { textAlign: 'auto' } as const

/** The same for a sentence in a column of short texts: while it has one line, it stays at the left like them. */
export const sentence = { ...paragraph, alignSelf: 'flex-start' } as const

/**
 * Of what people write where all of it is drawn at once. An iPhone holds each text as a picture of its whole size: 250
 * lines of one letter take 50 MB. 500 letters of a sentence fit into these, also in an iPhone's largest size.
 */
export const MOST_LINES = 100

/** Text styles, taken whole: `[typography.body, { color: colors.text }]`. */
export const typography = {
  xs: text(10, 14),
  sm: text(12, 16),
  md: text(14, 20),
  lg: text(16, 22),
  xl: text(18, 24),
  xxl: text(22, 28),
  xxxl: text(28, 36),
  display1: text(32, 38, { fontWeight: '700', letterSpacing: -0.5 }),
  display2: text(28, 34, { fontWeight: '700', letterSpacing: -0.3 }),
  h1: text(22, 28, { fontWeight: '700', letterSpacing: -0.2 }),
  h2: text(18, 24, { fontWeight: '600' }),
  h3: text(16, 22, { fontWeight: '600' }),
  bodyLg: text(15, 22, { fontWeight: '400' }),
  body: text(14, 20, { fontWeight: '400' }),
  bodySm: text(13, 18, { fontWeight: '400' }),
  caption: text(12, 16, { fontWeight: '500' }),
  micro: text(9, 12, { fontWeight: '700', letterSpacing: 1.5, textTransform: 'uppercase' }),
  numberLg: text(22, 26, { fontWeight: '700', letterSpacing: -0.3 }),
  weight: { regular: '400', medium: '500', semibold: '600', bold: '700', extrabold: '800' },
} as const

export const spacing = {
  xs: 4,
  sm: 8,
  md: 12,
  lg: 16,
  xl: 20,
  xxl: 24,
  xxxl: 32,
  huge: 48,
  s2: 2,
  s4: 4,
  s6: 6,
  s8: 8,
  s10: 10,
  s12: 12,
  s14: 14,
  s16: 16,
  s18: 18,
  s20: 20,
  s24: 24,
  s28: 28,
  s32: 32,
  s40: 40,
  s48: 48,
  s64: 64,
}

export const radius = {
  xs: 4,
  sm: 8,
  md: 12,
  lg: 16,
  xl: 20,
  xxl: 24,
  full: 9999,
  r4: 4,
  r6: 6,
  r8: 8,
  r10: 10,
  r12: 12,
  r14: 14,
  r16: 16,
  r20: 20,
  r24: 24,
  r28: 28,
  pill: 9999,
}

const shadow = (shadowColor: string, height: number, shadowOpacity: number, shadowRadius: number, elevation: number) =>
  ({
    shadowColor,
    shadowOffset: { width: 0, height },
    shadowOpacity,
    shadowRadius,
    elevation,
  }) satisfies ViewStyle

export const shadows = {
  sm: shadow('#000', 1, 0.3, 3, 2),
  md: shadow('#000', 3, 0.4, 6, 5),
  lg: shadow('#000', 6, 0.5, 12, 10),
  // Buttons in the brand's gradient carry this one: it glows magenta.
  gold: shadow(magenta.base, 3, 0.4, 8, 6),
  green: shadow(palette.emerald.base, 3, 0.4, 8, 6),
  glowCyan: shadow(cyan.base, 0, 0.5, 16, 8),
  glowMagenta: shadow(magenta.base, 0, 0.5, 16, 8),
  glowGold: shadow(palette.gold.base, 0, 0.5, 14, 7),
}

export const gradients = {
  brand: [cyan.base, magenta.base],
  brandSoft: [cyan.deep, magenta.deep],
  cyan: [cyan.base, cyan.deep],
  cyanLight: [cyan.light, cyan.base],
  magenta: [magenta.light, magenta.base],
  magentaDeep: [magenta.base, magenta.deep],
  gold: [palette.gold.light, palette.gold.base],
  goldDeep: [palette.gold.base, palette.gold.deep],
  bgVertical: [palette.bg900, palette.bg800],
  bgGlow: [palette.bg700, palette.bg900],
  success: [palette.emerald.base, '#10b981'],
  danger: [palette.ruby.light, palette.ruby.base],
} satisfies Record<string, [string, string]>

/** For gradients from left to right. Without it they run from top to bottom. */
export const across = { start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } }
/** From corner to corner. */
export const diagonal = { start: { x: 0, y: 0 }, end: { x: 1, y: 1 } }

export const motion = {
  duration: { instant: 100, fast: 180, base: 240, slow: 360, slower: 480, dramatic: 600, breath: 3000, drift: 20000 },
  /** Control points of a cubic Bézier curve. */
  easing: {
    decelerate: [0, 0, 0, 1],
    accelerate: [0.3, 0, 1, 1],
    standard: [0.2, 0, 0, 1],
    smooth: [0.5, 0, 0.5, 1],
    bounce: [0.34, 1.56, 0.64, 1],
    dramatic: [0.5, 1.5, 0.4, 0.9],
  },
  spring: {
    snap: { damping: 12, stiffness: 280 },
    soft: { damping: 18, stiffness: 220 },
    bouncy: { damping: 8, stiffness: 240 },
    gentle: { damping: 22, stiffness: 180 },
  },
} as const

/** Order of layers that lie beside each other. */
export const zIndex = {
  base: 0,
  card: 1,
  raised: 10,
  sticky: 50,
  drawer: 80,
  modal: 100,
  toast: 200,
  banner: 300,
  flyingGift: 400,
  fullscreenGift: 500,
}

export const theme = {
  palette,
  colors,
  fonts,
  typography,
  spacing,
  radius,
  shadows,
  gradients,
  motion,
  zIndex,
}
