import { expect, test } from '@jest/globals'
import { act, screen } from '@testing-library/react-native'
import type { RouteName, RouteParams } from '@/core/pages/routes'
import { idOf } from '../../server/people/samplePeople'
import { control, openApp, see, signIn, takeFaults, until } from './phone'

const person = { userId: idOf('ayse'), userName: 'Ayşe' }
const phone = { phoneNumber: '5551234567', dialCode: '+90' }

type NeedsParams = { [Name in RouteName]: undefined extends RouteParams[Name] ? never : Name }[RouteName]

/** What pages can't open without. */
const needed: Pick<RouteParams, NeedsParams> = {
  OTPVerify: phone,
  ResetPassword: phone,
  Comments: { postId: idOf('post 0 of ayse') },
  UserProfile: person,
  UserLists: { type: 'friends', userId: idOf('can') },
  ChatDetail: person,
  Relationship: person,
  FamilyProfile: { familyId: idOf('Gece Kuşları') },
  IntimateSpace: person,
  SupportHistoryChat: { sessionId: 'chat' },
  SupportStaffChat: { sessionId: 'chat' },
  TicketDetail: { id: idOf('ticket 0') },
  WebViewScreen: { url: 'https://example.com' },
  DealerProfile: { dealerId: idOf('burak') },
  LevelRewards: { track: 'wealth', category: 'car', title: 'Cars' },
  HowToLevelUp: { track: 'wealth' },
  WithdrawScreen: { role: 'broadcaster', withdrawableAmount: 10 },
  GiftsAll: { userId: person.userId, type: 'gifts' },
  PartyDetail: { partyId: idOf('party Kino im Hof to come') },
  Ludo106Match: { ticketId: 'ticket', mode: 1, players: 2, fee: 100 },
  Ludo106Game: { gameId: 'game' },
  Policy: { type: 'about' },
}
const params: Partial<RouteParams> = { ...needed, Guardian: person }

test('every page and every section of the gallery can be drawn', async () => {
  // Other people are turned away from some pages.
  await control.press('Role and areas', { person: 'can', role: 'admin' })
  for (const role of ['broadcaster', 'coindealer', 'agency_owner'])
    await control.press('Give or take a role', { person: 'can', role })
  await openApp()
  await signIn('can')
  await see('Hot Rooms')
  const { screens } = require('@/app/screens')
  const { LoadingPage } = require('@/app/PageFrame')
  const { sectionNames } = require('@/app/gallery/sections')
  const { resetTo } = require('@/core/pages/navigation')
  const { queryClient } = require('@/core/queryClient')
  const pages = (Object.keys(screens) as RouteName[]).map((name) => [name, params[name]])
  const sections = (sectionNames as string[]).map((section) => ['Gallery', { section }])

  const faults: Record<string, string[]> = {}
  for (const [name, given] of [...pages, ...sections]) {
    // Until this is drawn, the page before would answer.
    await act(async () => resetTo(name, given))
    // Twice in a row: what has come is drawn a moment later, and may ask for more.
    let quietLooks = 0
    await until(() => {
      const isLoading = queryClient.isFetching() > 0 || screen.UNSAFE_queryAllByType(LoadingPage).length > 0
      quietLooks = isLoading ? 0 : quietLooks + 1
      expect(quietLooks).toBe(2)
    })
    const found = takeFaults()
    if (found.length > 0) faults[JSON.stringify([name, given])] = found
  }
  expect(faults).toEqual({})
})
