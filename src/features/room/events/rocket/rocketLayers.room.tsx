import { roomLayers } from '@/features/visit/roomLayers'
import { ClaimFlow } from './ClaimFlow'
import { LaunchFilm } from './LaunchFilm'
import { LevelPanel } from './LevelPanel'
import { RoomRocket } from './RoomRocket'
import { RulesCard } from './RulesCard'
import './rocketState'

roomLayers.add({
  id: 'rocket',
  order: 30,
  when: ({ rocket, launches }) => rocket !== null || launches.length > 0,
  Component: RoomRocket,
})
roomLayers.add({
  id: 'rocketFilm',
  order: 85,
  when: ({ launches }) => launches[0]?.step === 'film',
  Component: LaunchFilm,
})
roomLayers.add({
  id: 'rocketReward',
  order: 90,
  when: ({ launches }) => launches.length > 0,
  Component: ClaimFlow,
})
roomLayers.add({ id: 'rocketLevels', order: 100, Component: LevelPanel })
roomLayers.add({ id: 'rocketRules', order: 110, Component: RulesCard })
