import { BASE_URL } from '@/core/config'
import { fieldsOf } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'

/** The picture of everybody without one. */
export const DEFAULT_AVATAR = `${BASE_URL}/api/?name=User&background=6366f1&color=fff&size=128`
/** Shown in place of a hidden person's picture. */
export const MASK_AVATAR = bundledAssetUri('assets/images/hidden-user.png')

/** How the server begins a name it has masked itself, in every language. */
const HIDDEN_MARKER = 'Hidden User'

export const isHiddenName = (name: string | null | undefined): boolean => Boolean(name?.startsWith(HIDDEN_MARKER))

type HiddenId = string | number | null | undefined

const withNumber = (label: string, id: HiddenId): string => (id ? `${label} ${id}` : label)

/** What hidden people were called so far, in each language that this run has seen. */
const labels = new Map<string, 'hiddenUser' | 'hiddenShort'>()

function labelled(key: 'hiddenUser' | 'hiddenShort', id: HiddenId): string {
  const label = i18n.t(`liveRoom:room.${key}`)
  if (!labels.has(label)) labels.set(label, key)
  return withNumber(label, id)
}

/** "Hidden User 48213", in the app's language. */
export const hiddenLabel = (id?: HiddenId): string => labelled('hiddenUser', id)

/** "Hidden 48213", for narrow places. */
export const hiddenLabelShort = (id?: HiddenId): string => labelled('hiddenShort', id)

/** A name as it is drawn: pages stay open while people change the language, and with them what they have read. */
export function useNameNow(name: string | undefined): string | undefined {
  const t = useText('liveRoom')
  const number = hiddenNumberOf(name)
  const key = labels.get(String(name ?? '').replace(/\s*\d{4,}\s*$/, ''))
  return key ? withNumber(t(`room.${key}`), number) : name
}

/** The same within a text. */
export const NameNow = ({ name }: { name: string }): string => useNameNow(name) ?? name

/** The number at the end of a masked name, whatever its language. */
export const hiddenNumberOf = (name: string | null | undefined): string | null =>
  /(\d{4,})\s*$/.exec(name ?? '')?.[1] ?? null

/** A masked name in the present language; any other comes back unchanged. */
export function localizeHiddenName(name: string | null | undefined): string {
  return name && isHiddenName(name) ? hiddenLabel(name.slice(HIDDEN_MARKER.length).trim()) : (name ?? '')
}

/** A name as gifts have it: those of hidden people come without their number. */
export const giftNameOf = (name: string): string => (isHiddenName(name) ? hiddenLabel() : name)

/** Privacy settings stand in one of three places, and only `true` itself counts. */
export function hasSetting(user: unknown, setting: 'isInvisible' | 'disableFindMe'): boolean {
  const { vip, vipSettings, ...fields } = fieldsOf(user)
  return [fields, fieldsOf(vipSettings), fieldsOf(fieldsOf(vip).settings)].some((place) => place[setting] === true)
}

export type DisplayUser = { displayName: string; displayAvatar: string; isInvisible: boolean; disableFindMe: boolean }

/** How a user shows to others: hidden people without name and picture. */
export function resolveDisplayUser(user: unknown): DisplayUser {
  const { username, userName, userProfilePicture, profilePicture, hiddenId } = fieldsOf(user)
  const isInvisible = hasSetting(user, 'isInvisible')
  return {
    displayName: isInvisible ? hiddenLabel(hiddenId as HiddenId) : String(username || userName || i18n.t('user')),
    displayAvatar: isInvisible ? MASK_AVATAR : String(userProfilePicture || profilePicture || DEFAULT_AVATAR),
    isInvisible,
    disableFindMe: hasSetting(user, 'disableFindMe'),
  }
}
