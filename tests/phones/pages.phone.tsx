import { expect, test } from '@jest/globals'
import { screen } from '@testing-library/react-native'
import type { RouteName, RouteParams } from '@/core/pages/routes'
import { openApp, see, signIn, takeFaults, until } from './phone'

const person = { userId: 'can', userName: 'Can' }
const phone = { phoneNumber: '5551234567', dialCode: '+90' }

type NeedsParams = { [Name in RouteName]: undefined extends RouteParams[Name] ? never : Name }[RouteName]

/** What pages can't open without. */
const needed: Pick<RouteParams, NeedsParams> = {
  OTPVerify: phone,
  ResetPassword: phone,
  Comments: { postId: 'post' },
  UserProfile: person,
  UserLists: { type: 'friends', userId: 'can' },
  ChatDetail: person,
  Relationship: person,
  FamilyProfile: { familyId: 'family' },
  IntimateSpace: person,
  SupportHistoryChat: { sessionId: 'chat' },
  SupportStaffChat: { sessionId: 'chat' },
  TicketDetail: { id: 'ticket' },
  WebViewScreen: { url: 'https://example.com' },
  DealerProfile: { dealerId: 'dealer' },
  LevelRewards: { track: 'wealth', category: 'car', title: 'Cars' },
  HowToLevelUp: { track: 'wealth' },
  WithdrawScreen: { role: 'broadcaster', withdrawableAmount: 10 },
  GiftsAll: { userId: 'can', type: 'gifts' },
  PartyDetail: { partyId: 'party' },
  Ludo106Match: { ticketId: 'ticket', mode: 1, players: 2, fee: 100 },
  Ludo106Game: { gameId: 'game' },
  Policy: { type: 'about' },
}
const params: Partial<RouteParams> = { ...needed, Guardian: person }

test('every page and every section of the gallery can be drawn', async () => {
  await openApp()
  await signIn('ayse')
  await see('Hot Rooms')
  const { screens } = require('@/app/screens')
  const { LoadingPage } = require('@/app/PageFrame')
  const { sectionNames } = require('@/app/gallery/sections')
  const { resetTo } = require('@/core/pages/navigation')
  const pages = (Object.keys(screens) as RouteName[]).map((name) => [name, params[name]])
  const sections = (sectionNames as string[]).map((section) => ['Gallery', { section }])

  const faults: Record<string, string[]> = {}
  for (const [name, given] of [...pages, ...sections]) {
    resetTo(name, given)
    await until(() => expect(screen.UNSAFE_queryAllByType(LoadingPage).length).toBe(0))
    const found = takeFaults()
    if (found.length > 0) faults[JSON.stringify([name, given])] = found
  }
  expect(faults).toEqual({})
})
