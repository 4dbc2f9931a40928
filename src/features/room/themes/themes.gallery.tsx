import type { StoreItem } from '@protocol/mall'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { art, Example } from '@/ui/Example'
import { useAction } from '@/ui/useAction'
import { AvailableThemes } from './AvailableThemes'
import { CustomThemeCard } from './CustomThemeCard'
import { StoreThemes } from './StoreThemes'
import { ThemePreview } from './ThemePreview'
import type { ThemeWish } from './useThemeChange'

const picture = (name: string) => art(`cover/${name}.webp`)

const themes: StoreItem[] = [
  { _id: 'party', type: 'theme', name: 'Neon Street', imageUrl: picture('party-1'), coinPrice: 1200, validityDays: 7 },
  { _id: 'music', type: 'theme', name: 'Aurora', imageUrl: picture('moving-music-1'), coinPrice: 25_000 },
  { _id: 'chat', type: 'theme', name: 'A name too long for the narrow bar below', imageUrl: picture('chat-1') },
  { _id: 'lost', type: 'theme', name: 'Lost', imageUrl: picture('lost'), coinPrice: 50 },
  { _id: 'bare', type: 'theme', coinPrice: 50 },
]

const states = ['approved', 'rejected', 'pending'] as const

/** What rooms can wear. */
export function Gallery() {
  const [preview, setPreview] = useState<StoreItem | null>(null)
  const change = useAction({
    send: (_wish: ThemeWish) => new Promise((resolve) => setTimeout(resolve, 1000)),
  })
  const isOwned = ({ _id }: StoreItem) => _id === 'music'
  return (
    <>
      <Example name="Usable">
        <View style={styles.sheet}>
          <AvailableThemes themes={themes} change={change} onBrowse={() => {}} />
        </View>
      </Example>
      <Example name="Nothing to use">
        <View style={styles.sheet}>
          <AvailableThemes themes={[]} change={change} onBrowse={() => {}} />
        </View>
      </Example>
      <Example name="For sale">
        <View style={styles.sheet}>
          <StoreThemes themes={themes} isOwned={isOwned} change={change} onPreview={setPreview} />
        </View>
        <ThemePreview theme={preview} isOwned={isOwned} change={change} onClose={() => setPreview(null)} />
      </Example>
      <Example name="Own ones" row>
        {states.map((status, i) => (
          <View key={status} style={styles.card}>
            <CustomThemeCard
              theme={{
                _id: status,
                status,
                imageUrl: picture('chat-1'),
                unlockAt: i ? undefined : '2100-01-01T00:00Z',
              }}
              change={change}
            />
          </View>
        ))}
      </Example>
    </>
  )
}

const styles = StyleSheet.create({ sheet: { height: 390 }, card: { width: 150 } })
