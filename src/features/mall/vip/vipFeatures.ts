import type { VipLevel } from '@protocol/vip'
import type { IconName } from '@/ui/Icon'
import { palette } from '@/ui/theme'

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

type FeatureLook = { icon: IconName; color: string; kind: PreviewKind }

const cyan = palette.cyan.light
const gold = palette.gold.base
const magenta = palette.magenta.base

/** By the names that the server gives to privileges. "VIP1" stands for every level. */
export const VIP_FEATURE_CONFIG: Record<string, FeatureLook> = {
  'Exclusive VIP1 frame': { icon: 'person-circle-outline', color: cyan, kind: 'frame' },
  'VIP1 entry effect': { icon: 'flash-outline', color: cyan, kind: 'entrance' },
  'VIP1 badge': { icon: 'ribbon-outline', color: gold, kind: 'badge' },
  'Side slide-in room entry effect': { icon: 'car-sport-outline', color: cyan, kind: 'car' },
  'In-room message frame': { icon: 'chatbox-ellipses-outline', color: gold, kind: 'message' },
  'In-room scrolling message': { icon: 'megaphone-outline', color: cyan, kind: 'text-animation' },
  'Anti-kick protection': { icon: 'shield-checkmark-outline', color: cyan, kind: 'shield' },
  'VIP exclusive gift sending': { icon: 'gift-outline', color: magenta, kind: 'generic' },
  'Hide country': { icon: 'earth-outline', color: cyan, kind: 'generic' },
  'Invisible mode': { icon: 'eye-off-outline', color: magenta, kind: 'generic' },
  'Hide room from public listings': { icon: 'lock-closed-outline', color: gold, kind: 'generic' },
  'Custom room background image': { icon: 'image-outline', color: cyan, kind: 'generic' },
  'Increase mic seats up to 25': { icon: 'add-circle-outline', color: cyan, kind: 'number' },
  'Hide age': { icon: 'calendar-clear-outline', color: cyan, kind: 'generic' },
  'Can kick VIP4 users': { icon: 'remove-circle-outline', color: magenta, kind: 'generic' },
  '3 custom room background images': { icon: 'images-outline', color: cyan, kind: 'generic' },
  'Send video messages': { icon: 'videocam-outline', color: magenta, kind: 'video' },
  'GIF profile picture': { icon: 'film-outline', color: cyan, kind: 'generic' },
  'GIF room cover image': { icon: 'film-outline', color: cyan, kind: 'generic' },
  'VIP exclusive emojis': { icon: 'happy-outline', color: gold, kind: 'emoji' },
  'Colored nickname': { icon: 'color-palette-outline', color: magenta, kind: 'colored-text' },
  'Disable Find Me': { icon: 'search-outline', color: cyan, kind: 'generic' },
}

const unknown: FeatureLook = { icon: 'sparkles-outline', color: cyan, kind: 'generic' }

export function getFeatureIconConfig(label: string): FeatureLook {
  const find = (name: string) => (Object.hasOwn(VIP_FEATURE_CONFIG, name) ? VIP_FEATURE_CONFIG[name] : undefined)
  return find(label) ?? find(label.replace(/VIP\d+/g, 'VIP1')) ?? unknown
}

/** The privileges of a level that have a name. */
export const featuresOf = ({ features }: VipLevel): string[] =>
  Array.isArray(features) ? features.filter((label) => typeof label === 'string' && label !== '') : []

type Words = readonly [title: string, description: string]

/** In English everywhere, like the names of the privileges. */
const words: Partial<Record<PreviewKind, Words>> = {
  frame: [
    'Exclusive Unique Frame',
    'Display this frame on your profile and mini profile card to show your VIP status in style.',
  ],
  message: ['In-Room Message Frame', 'Decorate your messages in LIVE rooms with this exclusive message bubble frame.'],
  entrance: ['Entrance Effect', 'You can show the entrance effect whenever you enter the LIVE room.'],
  car: ['Get this car', 'You can ride this car to enter the LIVE room. You can manage it in Cars and frames.'],
  'text-animation': [
    'In-Room Scrolling Message',
    "Send messages that scroll across the room to catch everyone's attention and make your presence known.",
  ],
  emoji: [
    'VIP Exclusive Emojis',
    'Use special emojis that are only available to VIP members. Show your status with exclusive expressions.',
  ],
  'colored-text': [
    'Colored Nickname',
    'Make your nickname stand out with a vibrant rainbow color gradient. Express your style uniquely.',
  ],
  shield: [
    'Anti-Kick Protection',
    'You are protected from being kicked out of rooms. Enjoy uninterrupted entertainment.',
  ],
  number: [
    'Increase Mic Seats',
    'Host your room with up to 25 microphone seats. Expand your hosting capacity significantly.',
  ],
  video: ['Send Video Messages', 'Share video messages with other users. Communicate in a richer, more personal way.'],
}

/** What is said of a privilege. */
export function featureWords(label: string, level: number): Words {
  const { kind } = getFeatureIconConfig(label)
  if (kind === 'badge') {
    return [
      `VIP${level} ICON`,
      'It will be displayed on your profile page, mini profile card, chat in the room, friends list, friends request, boards...',
    ]
  }
  return words[kind] ?? [label, `${label} is included with VIP${level}.`]
}
