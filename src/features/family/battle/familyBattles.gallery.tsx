import type { FamilyBattle } from '@protocol/family'
import { serverNow } from '@/core/serverClock'
import { Example } from '@/ui/Example'
import { type FamilyPage, FamilyPageContext } from '../page/familyPage'
import { BattleCard } from './BattleCard'

const MINUTE = 60_000

const invitation: FamilyBattle = {
  _id: 'b1',
  status: 'pending',
  familyA: 'owls',
  familyB: 'moon',
  famA: { name: 'Gece Kuşları' },
  famB: { name: 'WWWWWWWWWWWW' },
}
const running: FamilyBattle = { ...invitation, status: 'active', scoreA: 128_450, scoreB: 5000 }
const over: FamilyBattle = { ...running, status: 'finished' }

const page: FamilyPage = {
  familyId: 'moon',
  family: { _id: 'moon', name: 'WWWWWWWWWWWW' },
  members: [],
  viewerId: 'zeynep',
  viewerRole: 'patriarch',
  isFree: false,
  battle: invitation,
  managedFamilyId: 'moon',
  isBusy: false,
  run: async () => true,
  reload: async () => {},
}

const cases: Record<string, Partial<FamilyPage>> = {
  'Those who were invited': {},
  'Those who have invited': { familyId: 'owls', managedFamilyId: 'owls' },
  'Something is being done': { isBusy: true },
  Running: { battle: { ...running, endAt: serverNow() + 30 * MINUTE } },
  'Without an end': { battle: running },
  Won: { battle: { ...over, winner: 'owls', transferred: 13_345 } },
  'A draw, seen by the leader of others': { battle: over, viewerRole: undefined, managedFamilyId: 'bears' },
}

/** A family's battle from the invitation to the winner. */
export function Gallery() {
  return Object.entries(cases).map(([name, change]) => (
    <Example key={name} name={name}>
      <FamilyPageContext value={{ ...page, ...change }}>
        <BattleCard />
      </FamilyPageContext>
    </Example>
  ))
}
