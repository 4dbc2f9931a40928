import type { FamilyBattle } from '@protocol/family'
import { expect, test } from 'vitest'
import { type BattleView, battleView } from './battleView'

/** Owls have invited foxes. */
const invitation: FamilyBattle = { _id: 'b1', status: 'pending', familyA: 'owls', familyB: 'foxes' }
const running: FamilyBattle = { ...invitation, status: 'active' }
const over: FamilyBattle = { ...invitation, status: 'finished' }

const nothing: BattleView = { phase: null, buttons: null, winner: null, result: null, canInvite: false }

/** Whose page it is, the viewer's role there, and the family they manage. */
type Look = [familyId: string, viewerRole: string | undefined, managedFamilyId: string | undefined]
const leadsFoxes: Look = ['foxes', 'patriarch', 'foxes']
const leadsOwls: Look = ['owls', 'admin', 'owls']
const leadsBears: Look = ['foxes', undefined, 'bears']

test.each<[string, FamilyBattle | null, Look, Partial<BattleView>]>([
  ['no battle, seen by its leader', null, leadsFoxes, {}],
  ['no battle, seen by the leader of others', null, leadsBears, { canInvite: true }],
  ['no battle, seen by a guest who leads nobody', null, ['foxes', undefined, undefined], {}],
  ['no battle, seen by an applicant who leads others', null, ['foxes', 'apply', 'bears'], {}],
  ['an invitation, on the page of the invited', invitation, leadsFoxes, { phase: 'pending', buttons: 'answer' }],
  ['an invitation, on the page of those who invite', invitation, leadsOwls, { phase: 'pending', buttons: 'cancel' }],
  ['an invitation, seen by a member', invitation, ['foxes', 'member', undefined], { phase: 'pending' }],
  ['an invitation, seen by the leader of others', invitation, leadsBears, { phase: 'pending' }],
  ['an invitation without an id', { ...invitation, _id: undefined }, leadsFoxes, { phase: 'pending' }],
  ['a battle that runs', running, leadsBears, { phase: 'active' }],
  ['a victory', { ...over, winner: 'foxes' }, leadsFoxes, { phase: 'finished', winner: 'B', result: 'won' }],
  ['a draw', over, leadsBears, { phase: 'finished', result: 'draw', canInvite: true }],
  ['one that was declined', { ...invitation, status: 'declined' }, leadsBears, { canInvite: true }],
  ['one that was withdrawn', { ...invitation, status: 'cancelled' }, leadsOwls, {}],
])('%s', (_name, battle, [familyId, viewerRole, managedFamilyId], view) =>
  expect(battleView({ battle, familyId, viewerRole, managedFamilyId })).toEqual({ ...nothing, ...view }),
)
