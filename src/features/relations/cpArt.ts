import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { colors, palette, typography } from '@/ui/theme'
import { useCpAssets } from './cpAssets'

/** Colours of everything that belongs to couples and guardians. */
export const CP = {
  page: palette.bg800,
  surface: palette.bg700,
  surfaceRaised: palette.bg600,
  line: palette.glass.borderSoft,
  text: colors.text,
  textSub: colors.textSecondary,
  textMuted: colors.textMuted,
  brand: palette.cyan.deep,
  brandText: palette.cyan.base,
  link: '#01ACFF',
  pink: palette.magenta.base,
  pinkLight: palette.magenta.light,
  pinkSoft: palette.magenta.soft,
  pinkEdge: palette.magenta.edge,
  gold: palette.gold.base,
  white: colors.white,
  dim80: 'rgba(0,0,0,0.8)',
  dim90: 'rgba(0,0,0,0.9)',
  white15: 'rgba(255,255,255,0.15)',
  white20: 'rgba(255,255,255,0.2)',
  white80: 'rgba(255,255,255,0.8)',
  /** Of the card that asks before something is bought, from its lower left. */
  confirmCard: ['#ffcfa1', '#ff54a3', '#ffc1df'] as const,
  confirmText: '#740031',
}

export const cpFont = {
  bold: typography.weight.bold,
  medium: typography.weight.medium,
  regular: typography.weight.regular,
}

/** Letters that stay readable on any picture. */
export const onArt = {
  color: CP.white,
  textShadowColor: CP.dim80,
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
}

const picture = (file: string): string => bundledAssetUri(`assets/images/cp/${file}`)

export const HEART = {
  /** Between the faces of a couple. */
  cp: picture('ic_cp_heart.webp'),
  /** In rows and pills. */
  small: picture('ic_heart_18.webp'),
  /** Tokens, with which guardians begin, and how they end. */
  open: picture('ic_guardian_open_heart.webp'),
  broken: picture('ic_guardian_heart_broken.webp'),
}
/** What guardians can do. The stamp is the confidant's, and grey for taking it back. */
export const ICON = {
  clock: picture('ic_guardian_clock.webp'),
  heat: picture('ic_guardian_heat.webp'),
  stamp: picture('ic_guardian_stamp.webp'),
  stampGray: picture('ic_guardian_stamp_gray.webp'),
}
export const CP_CENTER_OWN = {
  heart150: picture('ic_heart_150_lv4.webp'),
  brokenHeart: picture('ic_dialog_broken_heart.webp'),
}
export const PROFILE_UI = { cardHide: picture('demo/pf_card_hide.webp'), moreArrow: picture('demo/pf_more_arrow.webp') }
/** The tile that adds a couple to the profile. */
export const BIND_TILE = { add: picture('demo/bind_add.png'), addDisable: picture('demo/bind_add_disable.png') }

/** From this level on there is a heart between the faces of a couple. */
export const hasHeart = (level: unknown): boolean => Number(level) >= 4

/** Pictures exist for five levels: lower ones have the first, higher ones the last. */
const drawnLevel = (level: unknown) => Math.min(5, Math.max(1, Math.trunc(Number(level)) || 1))

/** The heart of a couple's level. */
export const heartForLevel = (level: unknown): string => picture(`ic_chat_heart_lv${drawnLevel(level)}_60.webp`)

/** The same heart in a setting, beside points. */
export const friendlyPointIconForLevel = (level: unknown): string =>
  picture(`icon_friendly_point_level_${drawnLevel(level)}.webp`)

export type GuidePage = {
  /** From 0 to 3. It keeps its place when an earlier page is missing. */
  index: number
  uri: string
  /** Height by width. */
  ratio: number
}

const guideRatios = [0.35, 0.75, 0.35, 0.35]

/** The pages of the guide that the server has pictures for. */
export function useGuidePages(): GuidePage[] {
  const assets = useCpAssets()
  return guideRatios.flatMap((ratio, index) => {
    const uri = assets[`guide_cp_level_0${index + 1}`]
    return uri ? [{ index, uri, ratio }] : []
  })
}
