import { roomLayers } from '@/features/visit/roomLayers'
import { PartyWelcomeSheet } from './PartyWelcomeSheet'
import './roomParties'

roomLayers.add({
  id: 'partyWelcome',
  order: 85,
  when: ({ parties, welcomeTo }) => welcomeTo !== null && parties.live?.id === welcomeTo,
  Component: PartyWelcomeSheet,
})
