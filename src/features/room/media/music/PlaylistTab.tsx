/*
 * Shows the playlist with its search field and count, or an invitation to add songs when it is
 * empty. The query filters the tracks, and the selection decides whether rows play or tick. Both
 * live in the view that the parent owns, so typing and ticking go up through change and come back
 * as props.
 */
import { useDeferredValue } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { colors, spacing, typography } from '@/ui/theme'
import type { LibraryView } from './libraryView'
import { accent } from './musicLook'
import { SelectRow, TrackRow } from './PlaylistRows'
import type { PlaylistTrack } from './playlist'
import { SongList } from './SongList'
import { searchTracks } from './searchTracks'
import { VinylDisc } from './VinylDisc'

type PlaylistTabProps = {
  tracks: readonly PlaylistTrack[]
  view: LibraryView
  change: (view: Partial<LibraryView>) => void
  openDevice: () => void
}

/** What people have put on their list. They play it from here, or choose what goes. */
export function PlaylistTab({ tracks, view, change, openDevice }: PlaylistTabProps) {
  const t = useText('liveRoom')
  const { isSearching, query, selectedIds } = view
  // Typing goes first.
  const shown = searchTracks(tracks, useDeferredValue(query))
  // Stands after the hooks, which have to run on every render. It asks for tracks and not for
  // shown: a search that finds nothing keeps its field, and SongList tells that there are no
  // results.
  if (tracks.length === 0) return <NoSongs openDevice={openDevice} />

  // Does nothing outside a selection. Otherwise it builds a new array and leaves the old one
  // untouched: with a and b chosen, a tap on a leaves b, and a tap on c gives a, b, c.
  const toggle = (id: string) =>
    selectedIds &&
    change({
      selectedIds: selectedIds.includes(id) ? selectedIds.filter((other) => other !== id) : [...selectedIds, id],
    })

  // The field takes the query at once, while the list follows the deferred one, so the count may
  // briefly belong to the previous text. Three hits among 40 tracks read as 3 / 40; a query of
  // spaces alone shows the total.
  return (
    <>
      {isSearching && (
        <View style={styles.search}>
          <FormField
            kind="search"
            placeholder={t('music.searchPlaceholder')}
            value={query}
            onChange={(text) => change({ query: text })}
            autoFocus
          />
        </View>
      )}
      <SongList
        songs={shown}
        count={
          query.trim()
            ? `${shown.length} / ${tracks.length} ${t('music.tracks')}`
            : `${t('music.total')}: ${tracks.length} ${t('music.tracks')}`
        }
        renderSong={(track) =>
          selectedIds ? (
            <SelectRow track={track} isSelected={selectedIds.includes(track.id)} onPress={() => toggle(track.id)} />
          ) : (
            <TrackRow track={track} />
          )
        }
      />
    </>
  )
}

/**
 * Its button takes the same way as the folder button in the header: it opens the device tab, which
 * scans if no songs are known there yet.
 */
function NoSongs({ openDevice }: { openDevice: () => void }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.nothing}>
      <VinylDisc size={132} iconSize={22} isSpinning={false} />
      <Text style={styles.title}>{t('music.noFiles')}</Text>
      <Button colors={accent.colors} icon="add" label={t('music.scanAdd')} onPress={openDevice} />
    </View>
  )
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.lg, paddingBottom: spacing.xs },
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.xl, padding: spacing.xxl },
  title: { ...typography.h2, color: colors.text },
})
