import type { BattleResult } from '@protocol/battles'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { serverNow } from '@/core/serverClock'
import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import { useRoom } from '@/features/visit/useRoom'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { colors } from '@/ui/theme'
import { person } from '../../seats/samplePeople'
import { BattleCenterIcon } from './BattleCenterIcon'
import { BattlePrepBar } from './BattlePrepBar'
import { BattleResultModal } from './BattleResultModal'
import { BattleWinnerCard } from './BattleWinnerCard'
import type { ActiveBattle } from './battleState'
import { PKBar } from './PKBar'
import { TeamBattleModal } from './TeamBattleModal'
import { TeamBattleScoreBar } from './TeamBattleScoreBar'
import { WeaponLevelIndicator } from './WeaponLevelIndicator'

const battle = (seconds: number, redPK: number, bluePK: number): ActiveBattle => ({
  roomId: 'gallery',
  isActive: true,
  duration: 300,
  hostTeam: 'none',
  endsAt: new Date(serverNow() + seconds * 1000).toISOString(),
  redPK,
  bluePK,
  redWeaponLevel: redPK > 1000 ? 5 : 1,
  blueWeaponLevel: 2,
  seatTeams: {},
})

const ayse = { name: 'Ayse', avatar: art('avatar/Ayse.webp') }
const can = { name: 'Can', avatar: art('avatar/Can.webp') }
const result = (change: Partial<BattleResult>): BattleResult => ({
  winner: 'red',
  redPK: 1200,
  bluePK: 340,
  mvpSender: ayse,
  mvpReceiver: can,
  ...change,
})

const results: [name: string, result: BattleResult][] = [
  ['Red wins', result({})],
  ['Blue wins, nobody gave, no picture', result({ winner: 'blue', mvpSender: null, mvpReceiver: { name: 'ışık' } })],
  ['Red wins, a hidden giver', result({ mvpSender: { name: hiddenLabel(48213), avatar: MASK_AVATAR } })],
  ['Draw', result({ winner: null, bluePK: 1200 })],
  ['Cancelled', result({ winner: null, reason: 'cancelled' })],
]

/** Battles from their set-up to the winner. */
export function Gallery() {
  const [winner, setWinner] = useState<BattleResult | null>(null)
  const [score, setScore] = useState<BattleResult | null>(null)
  const [isChoosing, setIsChoosing] = useState(false)

  useEffect(() => {
    const seats = [person('Ayse'), person('Can'), null, person('Deniz'), { isLocked: true }, person('Mert')]
    useRoom.setState({ isHost: true, seats })
    return useRoom.empty
  }, [])

  return (
    <>
      <Bars />
      <Example name="Weapons, levels 1 to 5" row>
        {(['red', 'blue'] as const).map((team) =>
          [1, 2, 3, 4, 5].map((level) => <WeaponLevelIndicator key={`${team}${level}`} team={team} level={level} />),
        )}
      </Example>
      <Example name="Between the teams">
        <BattleCenterIcon />
      </Example>
      <Example name="Set-up">
        <Button label="Team battle" onPress={() => setIsChoosing(true)} />
        <TeamBattleModal visible={isChoosing} close={() => setIsChoosing(false)} />
      </Example>
      <View style={styles.room}>
        <BattleWinnerCard visible={winner !== null} resultData={winner} onDismiss={() => setWinner(null)} />
        <BattleResultModal visible={score !== null} resultData={score} onDismiss={() => setScore(null)} />
      </View>
      <Example name="Winner">
        {results.map(([name, shown]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setWinner(shown)} />
        ))}
      </Example>
      <Example name="Result">
        {results.map(([name, shown]) => (
          <Button key={name} kind="quiet" label={`${name}: points`} onPress={() => setScore(shown)} />
        ))}
      </Example>
    </>
  )
}

function Bars() {
  const [running, setRunning] = useState(() => battle(35, 30, 10))
  const cancel = () => {}
  return (
    <>
      <Example name="Score bar: prepared, running, many points">
        <TeamBattleScoreBar activeBattle={null} isHost onCancel={cancel} />
        <TeamBattleScoreBar activeBattle={running} isHost={false} onCancel={cancel} />
        <TeamBattleScoreBar activeBattle={battle(1800, 12_345_678, 98_765_432)} isHost onCancel={cancel} />
        <Button
          kind="quiet"
          label="100 points for blue"
          onPress={() => setRunning((now) => ({ ...now, bluePK: now.bluePK + 100 }))}
        />
      </Example>
      <Example name="The large bar">
        <PKBar activeBattle={running} isHost onCancel={cancel} />
      </Example>
      <Example name="The bar of a preparation">
        <BattlePrepBar isHost onCancel={cancel} />
      </Example>
    </>
  )
}

const styles = StyleSheet.create({ room: { height: 440, backgroundColor: colors.surfaceHigh } })
