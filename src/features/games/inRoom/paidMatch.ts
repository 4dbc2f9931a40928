import { numberOf } from '@/core/records'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { getWalletFromStorage, refreshWallet } from '@/features/wallet/wallet'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { ludoNotice } from '../ludo/ludoColors'
import { gameHandle } from './gameState'

/** Coins that somebody has paid for a match in which they still play; else 0. */
export function feeAtStake(): number {
  const { shown, result } = useRoom.getState().games
  const match = shown?.match
  if (match) return match.audience || result ? 0 : numberOf(match.betCoins)
  return gameHandle.current?.fee?.() ?? 0
}

/** Whether their balance shows it: of a match that is called off, everybody gets their fee back. */
export async function isPaidBack(fee: number): Promise<boolean> {
  const before = await getWalletFromStorage()
  const isKnown = await refreshWallet()
  const { yuvoCoins } = await getWalletFromStorage()
  return isKnown && yuvoCoins >= before.yuvoCoins + fee
}

/** Without them a robot plays on. */
export async function mayLeaveMatch(): Promise<boolean> {
  if (feeAtStake() === 0) return true
  const t = i18n.bind('screens')
  return dialog.ask({
    title: t('ludo106.leaveTitle'),
    message: t('ludo106.leaveMsg'),
    ...ludoNotice,
    icon: 'exit-outline',
    yes: t('ludo106.leave'),
    no: t('ludo106.cancel'),
    danger: true,
    until: visit.signal,
  })
}
