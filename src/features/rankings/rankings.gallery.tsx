import type { BoardCategory } from '@protocol/rankings'
import { type ReactNode, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { refreshCpAssetsIfStale } from '@/features/relations/cpAssets'
import { art, Example } from '@/ui/Example'
import { BoardPodium } from './board/BoardPodium'
import { BoardBackground } from './board/background/BoardBackground'
import { IntimacyTop3 } from './board/couples/IntimacyTop3'
import { normalizeBoard } from './boardRows'
import { StarPodium } from './weekly/StarPlaces'
import { WS_PAGE } from './weekly/starArt'

const face = (name: string) => art(`avatar/${name}.webp`)

const people = [
  {
    id: 'ayse',
    name: 'Ayşe',
    avatar: face('ayse'),
    age: 24,
    gender: 'female',
    vipLevel: 3,
    wealthLevel: 41,
    isLive: true,
  },
  { name: 'Hidden User 48213' },
  {
    id: 'long',
    name: 'Maximiliane Konstantinopolitanska 🌸🌸',
    vipLevel: 10,
    wealthLevel: 60,
    charmingLevel: 55,
    age: 31,
  },
]
const couples = people.map((fromUser, i) => ({
  relationshipId: `${i}`,
  type: 'pair',
  fromUser,
  toUser: { id: 'can', name: 'Can', avatar: face('can') },
}))
const values = [1_234_567_890, 999_999, 7]

const top = (records: object[], count: number) =>
  normalizeBoard('coins', 'daily', { top: records.slice(0, count).map((row, i) => ({ value: values[i], ...row })) }).top

const counts = [1, 2, 3]
const loaded = { error: null, isFetching: false, refetch() {} }

/** Every podium over its background, with one, two and three places. */
export function Gallery() {
  useEffect(refreshCpAssetsIfStale, [])
  return (
    <>
      {(['coins', 'diamonds', 'rooms'] as const).map((category) => (
        <Example key={category} name={`Yuvo Board: ${category}`} row>
          {counts.map((count) => (
            <Stage key={count} category={category}>
              <BoardPodium rows={top(people, count)} category={category} />
            </Stage>
          ))}
        </Example>
      ))}
      <Example name="Couples" row>
        {counts.map((count) => (
          <Stage key={count} category="intimacy">
            <IntimacyTop3 top3={top(couples, count)} />
          </Stage>
        ))}
      </Example>
      <Example name="Weekly star" row>
        {counts.map((count) => (
          <View key={count} style={[styles.stage, { backgroundColor: WS_PAGE }]}>
            <StarPodium
              ranking={{
                rows: top(people, count).map(({ person, rank, value }) => ({
                  person,
                  rank,
                  place: rank,
                  count: value,
                })),
                me: null,
              }}
              query={loaded}
            />
          </View>
        ))}
      </Example>
    </>
  )
}

const Stage = ({ category, children }: { category: BoardCategory; children: ReactNode }) => (
  <View style={styles.stage}>
    <View style={StyleSheet.absoluteFill}>
      <BoardBackground category={category} />
    </View>
    {children}
  </View>
)

const styles = StyleSheet.create({
  stage: { width: 360, minHeight: 420, justifyContent: 'flex-end', overflow: 'hidden' },
})
