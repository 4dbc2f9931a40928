import { isRecord, numberOf } from '@/core/records'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { tick } from '@/platform/tick'
import type { PageMessage } from '@/platform/WebPage.types'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { ludoNotice } from '../../ludo/ludoColors'
import { closeGame } from '../closeGame'
import { changeGames } from '../gameState'
import { ludoSettings } from './ludoSettings'
import { syncTable, tellOver } from './ludoTable'

const t = i18n.bind('liveRoom')
const shownMatch = () => useRoom.getState().games.shown?.match

/** What the page of classic Ludo says and asks for. */
export function handleLudoMessage({ type, id, op, data }: PageMessage): void {
  const { games } = useRoom.getState()
  if (type === 'LUDO_RECOVER_FAIL') {
    changeGames({ type: 'closedForMe' })
    tellOver()
    syncTable()
  } else if (type === 'LUDO_ENDED') {
    if (!games.result) changeGames({ type: 'closedForMe' })
  } else if (type === 'LUDO_DIALOG') {
    dialogs[Number(id)]?.(data)
  } else if (type === 'LUDO_OP') {
    operations[Number(op)]?.(data)
  }
}

type Answer = (data: unknown) => unknown

const dialogs: Record<number, Answer> = {
  0: () =>
    dialog.tell({
      title: t('classicLudo.notice'),
      message: t('classicLudo.lastRound'),
      ...ludoNotice,
      icon: 'alert-circle-outline',
      until: visit.signal,
    }),
  1: confirmLeaveLudo,
  2: (data) => changeGames({ type: 'result', result: isRecord(data) ? data : {} }),
  3: () => leaveRoomFor('Recharge'),
}

const operations: Record<number, Answer> = {
  2: () => roomLayers.open('ludoRules'),
  3: () => roomLayers.open('ludoSettings'),
  4: confirmLeaveLudo,
  6: (data) => ludoSettings.vibration.now() && tick(numberOf(isRecord(data) ? data.duration : undefined) || 40),
  9: () => ludoSettings.vibration.set(!ludoSettings.vibration.now()),
}

/** Leaving costs a player the coins of the match; whoever watches just goes. */
export async function confirmLeaveLudo(): Promise<void> {
  const match = shownMatch()
  const isSure =
    match?.audience ||
    (await dialog.ask({
      title: t('classicLudo.notice'),
      message: t('classicLudo.leaveMessage'),
      ...ludoNotice,
      icon: 'exit-outline',
      iconColor: colors.error,
      yes: t('common:buttons.yes'),
      no: t('common:buttons.no'),
      danger: true,
      until: visit.signal,
    }))
  // The match may have ended meanwhile.
  if (isSure && shownMatch() === match) closeGame()
}
