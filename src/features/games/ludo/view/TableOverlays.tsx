import { useLudo } from '../controller/useLudo'
import { EmojiPanel } from '../overlays/EmojiPanel'
import { FinishOverlay } from '../overlays/FinishOverlay'
import { ResultOverlay } from '../overlays/ResultOverlay'
import { RulesOverlay } from '../overlays/RulesOverlay'
import { SettingsOverlay } from '../overlays/SettingsOverlay'
import { setSoundMuted, useSoundMuted } from '../sound/ludoSound'
import type { LudoTable } from './createTable'
import type { TableVariant } from './tableGeometry'
import { isPlaying, isWatching } from './tableRules'

export type Panel = 'settings' | 'rules' | 'emoji'

type TableOverlaysProps = {
  table: LudoTable
  variant: TableVariant
  panel: Panel | null
  show: (panel: Panel | null) => void
  onSurrender: () => void
  onExit: () => void
  onAgain?: () => void
  /** Hides the game of a room. */
  onClose?: () => void
}

/** Cards over the table, one at a time: what has ended comes before what somebody has opened. */
export function TableOverlays(props: TableOverlaysProps) {
  const { table, variant, panel, show, onExit, onAgain = onExit } = props
  const { controller } = table
  const mode = useLudo(controller, (state) => state.mode)
  const isWatcher = useLudo(controller, isWatching)
  const over = useLudo(controller, (state) => state.over)
  const finish = useLudo(controller, (state) => state.myFinish)
  const close = () => show(null)

  // Rooms tell in their own way how a game ends.
  if (variant === 'full' && over) return <Result table={table} onExit={onExit} onAgain={onAgain} />
  if (variant === 'full' && finish) {
    return <FinishOverlay {...finish} onStay={() => controller.dismissMyFinish()} onExit={onExit} />
  }
  if (panel === 'settings') return <Settings {...props} />
  if (panel === 'rules') return <RulesOverlay mode={mode} onClose={close} />
  if (panel !== 'emoji' || isWatcher) return null
  return (
    <EmojiPanel
      onClose={close}
      onPick={(emoji) => {
        close()
        table.sendEmoji(emoji)
      }}
    />
  )
}

function Result({ table, ...ways }: { table: LudoTable; onExit: () => void; onAgain: () => void }) {
  const { over, players, myUid } = useLudo(table.controller, (state) => state)
  return over && <ResultOverlay items={over} players={players} myUid={myUid} {...ways} />
}

function Settings({ table, variant, show, onSurrender, onExit, onClose }: TableOverlaysProps) {
  const { controller } = table
  const isMuted = useSoundMuted()
  const canSurrender = useLudo(controller, isPlaying)
  const hasEmoji = useLudo(controller, (state) => state.ready && !isWatching(state)) && variant === 'room'
  const closeAnd = (go: () => void) => () => {
    show(null)
    go()
  }
  return (
    <SettingsOverlay
      muted={isMuted}
      canSurrender={canSurrender}
      onToggleSound={() => setSoundMuted(!isMuted)}
      onRules={() => show('rules')}
      onSurrender={onSurrender}
      onEmoji={hasEmoji ? () => show('emoji') : undefined}
      onHide={variant === 'room' && onClose ? closeAnd(onClose) : undefined}
      onLeave={variant === 'full' ? closeAnd(onExit) : undefined}
      onClose={() => show(null)}
    />
  )
}
