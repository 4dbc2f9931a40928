import { Linking } from 'react-native'
import { showsSite } from '@/platform/showsSite'
import { go } from './navigation'
import type { PlainRouteName, RouteArgs, RouteName } from './routes'

/** A banner as the server describes it. */
export type BannerTarget = { targetUrl?: string; title?: string; targetId?: string; targetScreen?: string }

/** "yuvo://mall" and the like. What follows these names is ignored. */
const pages = new Map<string, PlainRouteName>([
  ['weekly-star', 'WeeklyStar'],
  ['party-square', 'PartySquare'],
  ['party-star', 'PartyStar'],
  ['vip', 'VipCenter'],
  ['mall', 'Mall'],
  ['recharge', 'Recharge'],
  ['reward-center', 'RewardCenter'],
  ['family', 'FamilySquare'],
  ['level', 'UserLevel'],
])

/** Opens what a "yuvo://" or web link names. False when there is nothing it could open. */
export function openAppLink(link: string | null | undefined, title?: string): boolean {
  const address = link?.trim() ?? ''
  if (/^https?:\/\//i.test(address)) return openSite(address, title)

  const [, host = '', path = ''] = /^yuvo:\/\/([^/?#]+)\/?([^?#]*)/i.exec(address) ?? []
  const id = decode(path)
  if (id === null) return false

  const name = host.toLowerCase()
  const page = pages.get(name)
  if (page) return open(page)
  if (name === 'party') return id ? open('PartyDetail', { partyId: id }) : open('PartySquare')
  return openById(name, id)
}

/** Opens what a banner leads to. */
export function openBannerTarget({ targetUrl, title, targetId, targetScreen }: BannerTarget): boolean {
  return openAppLink(targetUrl, title) || openById(targetScreen, targetId?.trim())
}

function openSite(url: string, title: string | undefined): true {
  if (showsSite(url)) return open('WebViewScreen', { url, title })
  Linking.openURL(url).catch(() => {})
  return true
}

function openById(kind: string | undefined, id: string | undefined): boolean {
  if (id && kind === 'profile') return open('UserProfile', { userId: id })
  if (id && kind === 'post') return open('Comments', { postId: id })
  return false
}

function open<Name extends RouteName>(route: Name, ...params: RouteArgs<Name>): true {
  go(route, ...params)
  return true
}

/** Null for a text that breaks off, such as "50%". */
function decode(text: string): string | null {
  try {
    return decodeURIComponent(text)
  } catch {
    return null
  }
}
