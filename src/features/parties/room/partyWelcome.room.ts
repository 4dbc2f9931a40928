import { roomLayers } from '@/features/visit/roomLayers'
import { PartyWelcomeSheet } from './PartyWelcomeSheet'
import './roomParties'

roomLayers.add({
  id: 'partyWelcome',
  order: 85,
  // It comes by itself: whoever writes finishes first.
  when: ({ parties, welcomeTo, chat }) => welcomeTo !== null && parties.live?.id === welcomeTo && !chat.isInputOpen,
  Component: PartyWelcomeSheet,
})
