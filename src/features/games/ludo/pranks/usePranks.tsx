import { type ReactNode, useState } from 'react'
import { useStore } from 'zustand'
import { recordsIn } from '@/core/records'
import { pushToast } from '@/features/notifications/toasts'
import { useText } from '@/i18n/useText'
import { useLudo } from '../controller/useLudo'
import { errorText, type Thrown } from '../l106'
import type { LudoPlayer } from '../ludoState'
import type { LudoTable } from '../view/createTable'
import { isLive } from '../view/tableRules'
import { useDisguise } from '../view/useDisguise'
import type { Reply } from '../view/useRefusals'
import type { Place } from './avatarPlaces'
import { PrankCard } from './PrankCard'
import { useThrow } from './useThrow'

type PranksProps = {
  table: LudoTable
  size: { width: number; height: number; scale: number }
  tell: (asked: Promise<Reply | null>) => void
  onOpenProfile?: (uid: string) => void
}

/** Things to throw at other players: what a tap on somebody does, and the card it opens. */
export function usePranks({ table, size, tell, onOpenProfile }: PranksProps) {
  const t = useText('screens')
  const disguise = useDisguise()
  const offered = useStore(table.view, ({ config }) => config?.pranks)
  const items = recordsIn(useLudo(table.controller, ({ prankItems }) => prankItems) ?? offered)
  const isOpen = useLudo(table.controller, isLive)
  const players = useLudo(table.controller, (state) => state.players)
  const [target, setTarget] = useState<{ uid: string; anchor: Place } | null>(null)
  const hurl = useThrow(table)

  const profileOf = ({ uid, isBot }: LudoPlayer) => (onOpenProfile && !isBot ? () => onOpenProfile(uid) : undefined)

  async function aim(uid: string) {
    const anchor = await table.avatars.find(uid)
    if (anchor) setTarget({ uid, anchor })
  }

  async function choose(thing: Thrown) {
    setTarget(null)
    const reply = await hurl(thing)
    if (!reply || reply.ok) return
    if (reply.error === 'INSUFFICIENT_BALANCE') tell(Promise.resolve(reply))
    else pushToast({ type: 'error', title: t('ludo106.title'), message: errorText(t, reply) })
  }

  function cardFor(player: LudoPlayer, anchor: Place): ReactNode {
    const openProfile = profileOf(player)
    const close = () => setTarget(null)
    return (
      <PrankCard
        {...size}
        name={disguise(player).name ?? ''}
        anchor={anchor}
        items={items}
        onThrow={({ id }, count) => choose({ toUid: player.uid, itemId: id, count })}
        onProfile={
          openProfile &&
          (() => {
            close()
            openProfile()
          })
        }
        onClose={close}
      />
    )
  }

  const player = isOpen && players.find(({ uid }) => uid === target?.uid)
  return {
    /** Undefined: a tap on them does nothing. */
    onPlayer: (one: LudoPlayer) => (isOpen ? () => aim(one.uid) : profileOf(one)),
    card: player && target ? cardFor(player, target.anchor) : null,
  }
}
