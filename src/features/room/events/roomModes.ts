import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { isBattleOn } from './battle/battleState'
import './scoreboard/scoreboardState'

const t = i18n.bind('liveRoom')

// A team battle and a scoreboard never run together. Both questions say why not.

export function canPrepareBattle(): boolean {
  const room = useRoom.getState()
  if (isBattleOn(room)) return refuse(t('teamBattle.active'), t('teamBattle.alreadyInProgress'))
  return !room.scoreboard || refuse(t('scoreboard.title'), t('scoreboard.switchModeTips'))
}

export function canOpenScoreboard(): boolean {
  const room = useRoom.getState()
  // Whoever has one can always look after it.
  if (room.scoreboard || !isBattleOn(room)) return true
  return refuse(t('scoreboard.title'), t('scoreboard.openTips'))
}

function refuse(title: string, message: string): false {
  dialog.tell({ title, message, tone: 'warning' })
  return false
}
