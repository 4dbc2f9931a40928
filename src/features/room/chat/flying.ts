import { call } from '@/core/calls/call'
import { isRecord, numberOf } from '@/core/records'
import { followMessageRights, setMessageRights } from '@/features/mall/messageRights'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'
import { colors } from '@/ui/theme'
import { packsIn } from './quotas'

export type FlyingTerms = {
  isEnabled: boolean
  /** Messages that are paid for already. */
  quota: number
  /** Of each one after those. */
  coinPrice: number
  cooldownSec: number
  /** 0: as long as any other. */
  maxLength: number
  packs: ReturnType<typeof packsIn>
}

type Flying = {
  /** What is written flies over the room. */
  isOn: boolean
  /** A message is on its way, or they are being asked about it. */
  isSending: boolean
  /** Null until somebody wants to send one. */
  terms: FlyingTerms | null
}

declare module '@/features/visit/useRoom' {
  interface RoomState {
    flying: Flying
  }
}
addRoomState({ flying: { isOn: false, isSending: false, terms: null } })

const t = i18n.bind('liveRoom')

export const changeFlying = (fields: Partial<Flying>): void =>
  useRoom.setState(({ flying }) => ({ flying: { ...flying, ...fields } }))

// The mall sells them too.
followMessageRights('flying_msg', (quota) => {
  const { terms } = useRoom.getState().flying
  if (terms && terms.quota !== quota) changeFlying({ terms: { ...terms, quota } })
})

export function tellOfFlying(message: string): void {
  dialog.tell({ title: t('flyingMsg.title'), message, icon: 'paper-plane-outline', iconColor: colors.error })
}

/** Null for an empty answer. */
async function loadTerms(): Promise<FlyingTerms | null> {
  const data: unknown = await call('GET /flying-msg/quota')
  if (!isRecord(data)) return null
  setMessageRights('flying_msg', data.quota)
  return {
    isEnabled: data.enabled === true,
    quota: numberOf(data.quota),
    coinPrice: numberOf(data.coinPrice),
    cooldownSec: numberOf(data.cooldownSec),
    maxLength: numberOf(data.maxLength),
    packs: packsIn(data),
  }
}

/** What the next message costs is asked anew each time somebody wants to send one. */
export async function toggleFlying(): Promise<void> {
  if (useRoom.getState().flying.isOn) return changeFlying({ isOn: false })
  const { signal } = visit
  try {
    const terms = await loadTerms()
    if (!terms || signal.aborted) return
    changeFlying({ terms, isOn: terms.isEnabled })
    if (!terms.isEnabled) tellOfFlying(t('flyingMsg.featureOff'))
  } catch (error) {
    if (!signal.aborted && !isSilent(error)) tellOfFlying(t('flyingMsg.failed'))
  }
}

/** After a message that didn't go through, or of which nobody knows. The old terms stay when it fails. */
export async function refreshTerms(): Promise<void> {
  const { signal } = visit
  const terms = await loadTerms().catch(() => null)
  if (terms && !signal.aborted) changeFlying({ terms })
}
