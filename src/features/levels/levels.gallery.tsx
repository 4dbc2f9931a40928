import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { LevelHero } from './LevelHero'
import { LevelMedal, RewardPictures } from './LevelUpArt'
import { readTracks } from './levelRecords'

const rewards = ['frames/ring', 'emoji/1f6f5', 'frames/laurel', 'emoji/1f680'].map((picture) => ({
  name: picture,
  imageUrl: `/art/${picture}.webp`,
  type: 'frame' as const,
}))

export function Gallery() {
  const [count, setCount] = useState(0)
  return (
    <>
      <Example name="A new level">
        <View key={count} style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' }}>
          {[5, 42, 300, null].map((level) => (
            <LevelMedal key={level} level={level} />
          ))}
        </View>
        <Button kind="quiet" label="Once more" onPress={() => setCount(count + 1)} />
      </Example>
      <Example name="The way to the next one">
        {[0, 7, 12, 63, 291].map((level, i) => (
          <LevelHero
            key={level}
            progress={readTracks({ wealth: { level, progress: 25 * i, currentExp: level ** 3 } }).wealth}
          />
        ))}
      </Example>
      <Example name="What it brings">
        <RewardPictures rewards={rewards} />
        <RewardPictures rewards={rewards.slice(0, 1)} />
      </Example>
    </>
  )
}
