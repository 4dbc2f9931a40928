/*
 * Turns the labels that the server gives to VIP privileges into what a page shows of them: icon,
 * colour, kind of preview, name and description. The label is the only key. `getFeatureIconConfig`
 * looks it up in a fixed table, and `featureName` and `featureWords` both build on what it finds.
 * A label that isn't in the table gets a neutral look, so the callers never have to deal with a
 * missing one.
 */
import type { VipLevel } from '@protocol/vip'
import type { Translate } from '@/i18n/textTypes'
import type { IconName } from '@/ui/Icon'
import { palette } from '@/ui/theme'

/**
 * Every kind but 'generic' becomes part of two word keys in `featureWords`, as in
 * `vipCenter.about.badge.title` and `vipCenter.about.badge.text`. A new kind needs both.
 */
export type PreviewKind =
  | 'badge'
  | 'frame'
  | 'message'
  | 'entrance'
  | 'car'
  | 'text-animation'
  | 'emoji'
  | 'colored-text'
  | 'shield'
  | 'number'
  | 'video'
  | 'generic'

type FeatureLook = {
  /** Names it in the word files: "Badge" is `vipCenter.featureBadge`. */
  key: string
  icon: IconName
  color: string
  /**
   * Also decides whether `featureWords` describes the kind or the single privilege.
   */
  kind: PreviewKind
}

const cyan = palette.cyan.light
const gold = palette.gold.base
const magenta = palette.magenta.base

/** By the names that the server gives to privileges, in small letters. "vip1" stands for every level. */
export const VIP_FEATURE_CONFIG: Record<string, FeatureLook> = {
  'exclusive vip1 frame': { key: 'ExclusiveFrame', icon: 'person-circle-outline', color: cyan, kind: 'frame' },
  'vip1 entry effect': { key: 'EntryEffect', icon: 'flash-outline', color: cyan, kind: 'entrance' },
  'vip1 badge': { key: 'Badge', icon: 'ribbon-outline', color: gold, kind: 'badge' },
  'side slide-in room entry effect': { key: 'SlideIn', icon: 'car-sport-outline', color: cyan, kind: 'car' },
  'in-room message frame': { key: 'MessageFrame', icon: 'chatbox-ellipses-outline', color: gold, kind: 'message' },
  'in-room scrolling message': { key: 'Scrolling', icon: 'megaphone-outline', color: cyan, kind: 'text-animation' },
  'anti-kick protection': { key: 'AntiKick', icon: 'shield-checkmark-outline', color: cyan, kind: 'shield' },
  'vip exclusive gift sending': { key: 'Gifts', icon: 'gift-outline', color: magenta, kind: 'generic' },
  'hide country': { key: 'HideCountry', icon: 'earth-outline', color: cyan, kind: 'generic' },
  'invisible mode': { key: 'Invisible', icon: 'eye-off-outline', color: magenta, kind: 'generic' },
  'hide room from public listings': { key: 'HideRoom', icon: 'lock-closed-outline', color: gold, kind: 'generic' },
  'custom room background image': { key: 'Background', icon: 'image-outline', color: cyan, kind: 'generic' },
  'increase mic seats up to 25': { key: 'Seats', icon: 'add-circle-outline', color: cyan, kind: 'number' },
  'hide age': { key: 'HideAge', icon: 'calendar-clear-outline', color: cyan, kind: 'generic' },
  'can kick vip4 users': { key: 'Kick', icon: 'remove-circle-outline', color: magenta, kind: 'generic' },
  '3 custom room background images': { key: 'Backgrounds', icon: 'images-outline', color: cyan, kind: 'generic' },
  'send video messages': { key: 'Video', icon: 'videocam-outline', color: magenta, kind: 'video' },
  'gif profile picture': { key: 'GifPicture', icon: 'film-outline', color: cyan, kind: 'generic' },
  'gif room cover image': { key: 'GifCover', icon: 'film-outline', color: cyan, kind: 'generic' },
  'vip exclusive emojis': { key: 'Emojis', icon: 'happy-outline', color: gold, kind: 'emoji' },
  'colored nickname': { key: 'ColoredName', icon: 'color-palette-outline', color: magenta, kind: 'colored-text' },
  'disable find me': { key: 'FindMe', icon: 'search-outline', color: cyan, kind: 'generic' },
}

/**
 * With the empty key `featureName` asks for plain `vipCenter.feature`, and passes the label along.
 */
const unknown: FeatureLook = { key: '', icon: 'sparkles-outline', color: cyan, kind: 'generic' }

export function getFeatureIconConfig(label: string): FeatureLook {
  // `Object.hasOwn` leaves out what objects inherit: the label 'constructor' would otherwise find
  // a function instead of a look.
  const find = (known: string) => (Object.hasOwn(VIP_FEATURE_CONFIG, known) ? VIP_FEATURE_CONFIG[known] : undefined)
  const name = label.toLowerCase()
  // The exact name goes first, because some names mean one certain level: 'can kick vip4 users' is
  // in the table as it stands, and would be missed with vip1 in it. 'Exclusive VIP3 frame' isn't
  // found at first, becomes 'exclusive vip1 frame' and then is.
  return find(name) ?? find(name.replace(/vip\d+/g, 'vip1')) ?? unknown
}

/** The privileges of a level that have a name. */
export const featuresOf = ({ features }: VipLevel): string[] =>
  Array.isArray(features) ? features.filter((label) => typeof label === 'string' && label !== '') : []

/** The service names privileges in English. */
export const featureName = (t: Translate<'screens'>, label: string): string =>
  t.named(`vipCenter.feature${getFeatureIconConfig(label).key}`, label, 'en', { level: /VIP(\d+)/i.exec(label)?.[1] })

/** What is said of a privilege. */
export function featureWords(t: Translate<'screens'>, label: string, level: number): [title: string, text: string] {
  // Labels of the same kind share their words, and only the title takes the level. A generic
  // privilege has its own name as the title.
  const { kind } = getFeatureIconConfig(label)
  if (kind !== 'generic') return [t(`vipCenter.about.${kind}.title`, { level }), t(`vipCenter.about.${kind}.text`)]
  // The name goes into the sentence as a function of the translator, not as a finished text.
  return [featureName(t, label), t('vipCenter.included', { feature: (say) => featureName(say, label), level })]
}
