import type { ClassicTable } from '@protocol/games'
import { useState } from 'react'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { ClassicSeats } from './ClassicSeats'
import { standingAt } from './classicTable'
import { LudoCreateDialog } from './LudoCreateDialog'
import { LudoResultModal } from './LudoResultModal'
import { LudoRulesModal } from './LudoRulesModal'
import { LudoSettingsSheet } from './LudoSettingsSheet'

const nothing = async () => {}
const person = (playerId: number, name: string, who?: string) => ({
  playerId,
  name,
  avatar: who && art(`avatar/${who}.webp`),
})
const open: ClassicTable = {
  roomId: 'r',
  tableId: 't',
  status: 'open',
  mode: 1,
  magicMode: 1,
  betCoins: 10_000,
  playerCount: 4,
  hostPlayerId: 1,
  seats: [person(1, 'Ayşe', 'ayse'), person(2, 'Muhammed Abdülkerim Karaosmanoğlu'), null, null],
}
const tables: Record<string, [table: ClassicTable, me: number, error?: string, canManage?: boolean]> = {
  'Whose table it is': [open, 1, 'Can için yeterli coin yok'],
  'Who sits there': [open, 2],
  'Whose room it is': [open, 2, '', true],
  'Who comes by': [{ ...open, betCoins: 0, magicMode: 0 }, 3],
  'During a match': [{ ...open, status: 'live', leftPlayerIds: [2] }, 2],
}
const plays = [
  { id: 2, rank: 1, name: 'Hidden User 48213', kills: 3 },
  { id: 1, rank: 0, name: 'Ayşe', head: art('avatar/ayse.webp'), win: 1, coin: 36_000, kills: 5 },
  { id: 3 },
  { id: 4, rank: 2, name: 'Muhammed Abdülkerim Karaosmanoğlu' },
]
const dialogs = ['New table', 'Won', 'Lost', 'Watched', 'Menu', 'Rules'] as const

export function Gallery() {
  const [shown, setShown] = useState<(typeof dialogs)[number] | null>(null)
  const [isLoud, setLoud] = useState(true)
  const close = () => setShown(null)
  const me = { Won: '1', Lost: '2' }[shown as string] ?? '9'
  return (
    <>
      {Object.entries(tables).map(([name, [table, playerId, error = '', canManage = false]]) => (
        <Example key={name} name={name}>
          <ClassicSeats
            table={table}
            standing={standingAt(table, { playerId })}
            canManage={canManage}
            isBusy={false}
            error={error}
            onError={nothing}
            onWish={nothing}
            onEnter={nothing}
          />
        </Example>
      ))}
      <Example name="Dialogs">
        {dialogs.map((name) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setShown(name)} />
        ))}
      </Example>
      <LudoCreateDialog
        visible={shown === 'New table'}
        balance={1000}
        busy={false}
        error=""
        onCreate={close}
        onClose={close}
      />
      {(shown === 'Won' || shown === 'Lost' || shown === 'Watched') && (
        <LudoResultModal visible data={{ plays }} myPlayerId={me} isHost={shown === 'Won'} onClose={close} />
      )}
      <LudoSettingsSheet
        visible={shown === 'Menu'}
        soundOn={isLoud}
        shockOn={!isLoud}
        canExit
        onToggleSound={() => setLoud(!isLoud)}
        onToggleShock={() => setLoud(!isLoud)}
        onRules={() => setShown('Rules')}
        onExit={close}
        onClose={close}
      />
      <LudoRulesModal visible={shown === 'Rules'} mode={2} onClose={close} />
    </>
  )
}
