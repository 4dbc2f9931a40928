import type { ContactMethods } from '@protocol/dealer'
import { plainDigits } from '@/core/plainDigits'
import { isRecord, textIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import type { IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'

export type ContactChannel = {
  key: string
  emoji: string
  icon: IconName
  color: string
  /** As the dealer has written it. */
  value: string
  /** Undefined for ways that nobody here knows. */
  link?: string
}

type Kind = Omit<ContactChannel, 'key' | 'value' | 'link'> & { linkTo: (value: string) => string }

/** What dealers write must stay one part of the address, or it could lead anywhere on that site. */
const name = (value: string) => encodeURIComponent(value.trim().replace('@', '')).replaceAll('%40', '@')
const digits = (value: string) => plainDigits(value).replace(/\D/g, '')

const kinds: Record<keyof ContactMethods, Kind> = {
  whatsapp: {
    emoji: '📱',
    icon: 'logo-whatsapp',
    color: colors.success,
    linkTo: (value) => `https://wa.me/${digits(value)}`,
  },
  telegram: {
    emoji: '✈️',
    icon: 'paper-plane-outline',
    color: colors.primary,
    linkTo: (value) => `https://t.me/${name(value)}`,
  },
  phone: {
    emoji: '📞',
    icon: 'call-outline',
    color: colors.primary,
    linkTo: (value) => `tel:${value.trim().startsWith('+') ? '+' : ''}${digits(value)}`,
  },
  instagram: {
    emoji: '📸',
    icon: 'logo-instagram',
    color: colors.genderFemale,
    linkTo: (value) => `https://www.instagram.com/${name(value)}`,
  },
}

/** Ways that nobody here knows show as the dealer's record calls them. */
export const channelName = ({ key }: ContactChannel, t: Translate<'screens'>): string =>
  Object.hasOwn(kinds, key) ? t(`creatorHub.coinDealer.contactModal.${key as keyof ContactMethods}`) : key

/** How a dealer can be reached, always in the same order. Without one of the known ways, there is none. */
export function contactChannels(methods: unknown): ContactChannel[] {
  if (!isRecord(methods)) return []
  const known = Object.entries(kinds).flatMap(([key, { linkTo, ...look }]) => {
    const value = textIn(methods, key)?.trim()
    return value ? [{ key, ...look, value, link: linkTo(value) }] : []
  })
  const others = Object.keys(methods).flatMap((key) => {
    const value = Object.hasOwn(kinds, key) ? undefined : textIn(methods, key)
    return value ? [{ key, emoji: '📇', icon: 'call-outline' as const, color: colors.textSecondary, value }] : []
  })
  return known.length > 0 ? [...known, ...others] : []
}
