import type { BattleServerEvents } from '@protocol/battles'
import { applyChange } from '@/features/visit/applyChange'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { maskHeroes } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import './battleChanges'

const t = i18n.bind('liveRoom')

addRoomEvents({
  'battle:prepare': (data) => void applyChange('battle:prepare', data),
  'battle:prepare_cancel': (data) => void applyChange('battle:prepare_cancel', data),
  'battle:pk_update': (data) => void applyChange('battle:pk_update', data),
  'battle:seat_team_changed': (data) => void applyChange('battle:seat_team_changed', data),

  'battle:start'(data) {
    if (applyChange('battle:start', data)) addSystemMessage(t('system.battleStarted'))
  },
  'battle:ended'(data) {
    if (!applyChange('battle:ended', data)) return
    addSystemMessage(endLine(data))
    showResult(data)
  },
})

function endLine({ winner, reason }: BattleServerEvents['battle:ended']): string {
  if (reason === 'cancelled') return t('system.battleCancelled')
  const key = winnerKeys[winner ?? 'draw'] ?? winnerKeys.draw
  const words = t.parts('system.battleEnded', { winner: t(key) })
  // Nobody wins a draw: the line ends before it says so.
  return words.slice(0, key === winnerKeys.draw ? 2 : undefined).join('')
}

const winnerKeys = { red: 'system.teamRed', blue: 'system.teamBlue', draw: 'system.teamDraw' } as const

function showResult({
  winner,
  redPK = 0,
  bluePK = 0,
  reason,
  mvpSender,
  mvpReceiver,
}: BattleServerEvents['battle:ended']) {
  const result = { winner, redPK, bluePK, reason, mvpSender: mvpSender ?? null, mvpReceiver: mvpReceiver ?? null }
  useRoom.setState(({ hidden }) => ({ battleResult: maskHeroes(result, hidden) }))
}
