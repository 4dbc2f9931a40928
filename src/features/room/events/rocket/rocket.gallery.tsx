import type { RocketState } from '@protocol/rocket'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { hiddenLabel } from '@/features/people/hiddenNames'
import { useRoom } from '@/features/visit/useRoom'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { colors } from '@/ui/theme'
import { ClaimFlow } from './ClaimFlow'
import { LevelPanel } from './LevelPanel'
import { RoomRocket } from './RoomRocket'
import { RulesCard } from './RulesCard'
import { sampleRewards } from './rewardCells'
import type { LaunchStep, RocketLaunch } from './rocketState'

const rocket: RocketState = {
  roomId: 'gallery',
  level: 3,
  maxLevel: 10,
  cur: 15_600,
  max: 999_999,
  rewardsEnabled: false,
}

const launch = (level: number, hostName: string): RocketLaunch => ({
  key: level,
  launchId: 'gallery',
  level,
  hostName,
  top: [],
  mvp: null,
  rewardsEnabled: true,
})

const sample = sampleRewards(true, 0)
const won = (count: number, isMvp = false): LaunchStep => ({
  step: 'success',
  cells: Array.from({ length: count }, (_, i) => ({ ...sample[i % 3], key: `${i}` }) as (typeof sample)[number]),
  isMvp,
  isSample: count === 1,
})

const cards: [name: string, launch: RocketLaunch, step: LaunchStep][] = [
  ['It can be claimed', launch(3, 'Bartholomäus-Maximilian'), { step: 'claim', isBusy: false }],
  ['It is being claimed', launch(10, hiddenLabel(48213)), { step: 'claim', isBusy: true }],
  ['One reward, a sample', launch(1, 'Ayse'), won(1)],
  ['Two rewards', launch(1, 'Ayse'), won(2)],
  ['Three for whoever gave most', launch(1, 'Ayse'), won(3, true)],
  ['Five rewards', launch(1, 'Ayse'), won(5, true)],
  ['Nothing left', launch(1, 'Ayse'), { step: 'fail' }],
]

/** The rocket from its button to what it brings. */
export function Gallery() {
  const [opened, setOpened] = useState<'levels' | 'rules' | null>(null)
  const hasLaunch = useRoom(({ launches }) => launches.length > 0)
  const close = () => setOpened(null)

  useEffect(() => {
    useRoom.setState({ rocket })
    return useRoom.empty
  }, [])

  return (
    <>
      <View style={styles.room}>
        <RoomRocket />
        {hasLaunch && <ClaimFlow />}
      </View>
      <Example name="After a launch">
        {cards.map(([name, about, step]) => (
          <Button
            key={name}
            kind="quiet"
            label={name}
            onPress={() => useRoom.setState({ launches: [{ launch: about, ...step }] })}
          />
        ))}
      </Example>
      <Example name="Levels and rules" row>
        <Button kind="quiet" label="Levels" onPress={() => setOpened('levels')} />
        <Button kind="quiet" label="Rules" onPress={() => setOpened('rules')} />
      </Example>
      <LevelPanel visible={opened === 'levels'} close={close} />
      <RulesCard visible={opened === 'rules'} close={close} />
    </>
  )
}

const styles = StyleSheet.create({ room: { height: 620, backgroundColor: colors.surfaceHigh } })
