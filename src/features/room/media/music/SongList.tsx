import type { ReactElement } from 'react'
import { FlatList, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { LINE_HEIGHT } from './SongLine'
import { hasOwnMusic, usePlayer } from './usePlayer'

type SongListProps<Song> = {
  songs: readonly Song[]
  /** Says how many there are. */
  count: string
  renderSong: (song: Song) => ReactElement
}

/** Stays smooth with thousands of songs. The last one can be moved clear of the player. */
export function SongList<Song extends { filePath: string }>({ songs, count, renderSong }: SongListProps<Song>) {
  const t = useText('liveRoom')
  const { bottom } = useSafeAreaInsets()
  const isPlayerThere = usePlayer(hasOwnMusic)
  return (
    <>
      <Text style={styles.count}>{count}</Text>
      <FlatList
        data={songs}
        keyExtractor={({ filePath }) => filePath}
        // Known heights spare the list from measuring every song.
        getItemLayout={(_songs, index) => ({ index, length: LINE_HEIGHT, offset: LINE_HEIGHT * index })}
        renderItem={({ item }) => renderSong(item)}
        ListEmptyComponent={<StateView icon="search" title={t('members.noResultsSearch')} />}
        ListFooterComponent={<View style={{ height: bottom + (isPlayerThere ? 170 : 40) }} />}
        initialNumToRender={12}
        // A few at a time: each step has to fit into a frame.
        maxToRenderPerBatch={2}
        updateCellsBatchingPeriod={16}
        windowSize={3}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
      />
    </>
  )
}

const styles = StyleSheet.create({
  count: { ...typography.caption, paddingHorizontal: spacing.lg, paddingVertical: spacing.sm, color: colors.textMuted },
  list: { flex: 1 },
})
