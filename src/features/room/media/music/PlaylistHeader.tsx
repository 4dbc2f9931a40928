/*
 * Gives the playlist its header in two forms: title and tools, or the number of chosen songs with
 * buttons to choose all and to delete. Which one appears depends on the selection in the shared
 * view, and each button answers by sending a partial view upwards. Nothing is kept here, so header
 * and list cannot disagree about the mode.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { PageHeader } from '@/ui/PageHeader'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { deleteSelected } from './deleteTracks'
import type { LibraryView } from './libraryView'
import type { PlaylistTrack } from './playlist'

type PlaylistHeaderProps = {
  tracks: readonly PlaylistTrack[]
  view: LibraryView
  /**
   * Takes only the fields to alter; the owner of the view keeps the rest.
   */
  change: (view: Partial<LibraryView>) => void
  openDevice: () => void
  onBack: () => void
}

export function PlaylistHeader({ tracks, view, change, openDevice, onBack }: PlaylistHeaderProps) {
  const t = useText('liveRoom')
  const common = useText('common')
  const { selectedIds, isSearching } = view

  // An empty array is truthy, so selecting with nothing chosen yet still shows this header, with
  // 0. Only null means that no selection is going on.
  if (selectedIds) {
    return (
      <PageHeader
        title={`${selectedIds.length} ${t('music.selected')}`}
        right={<SelectionButtons tracks={tracks} selectedIds={selectedIds} change={change} />}
        onBack={onBack}
      />
    )
  }
  // The search button empties the query both on opening and on closing, so a closed search leaves
  // no filter behind. The edit button starts a selection with an empty array rather than null,
  // which is what switches the header.
  return (
    <PageHeader
      title={t('music.title')}
      subtitle={`${tracks.length} ${t('music.tracks')}`}
      onBack={onBack}
      right={
        <View style={styles.row}>
          <IconButton
            isPlain
            icon={isSearching ? 'close' : 'search'}
            label={isSearching ? common('buttons.close') : t('music.search')}
            onPress={() => change({ isSearching: !isSearching, query: '' })}
          />
          <IconButton isPlain icon="options" label={t('music.equalizer')} onPress={() => change({ tab: 'eq' })} />
          <IconButton
            isPlain
            icon="create-outline"
            label={common('buttons.edit')}
            onPress={() => change({ selectedIds: [], isSearching: false })}
          />
          <IconButton isPlain icon="folder-open-outline" label={t('music.deviceFiles')} onPress={openDevice} />
        </View>
      }
    />
  )
}

/**
 * Here the selection is no longer nullable: the header renders these buttons only after its own
 * check.
 */
type SelectionButtonsProps = Pick<PlaylistHeaderProps, 'tracks' | 'change'> & { selectedIds: readonly string[] }

function SelectionButtons({ tracks, selectedIds, change }: SelectionButtonsProps) {
  const t = useText('liveRoom')
  const count = selectedIds.length
  // Compares numbers, not ids. This holds as long as the selection has no duplicates and no ids of
  // tracks that are gone; with 12 tracks and 12 chosen ids the button offers to clear instead.
  const isAll = count === tracks.length
  // Leaves the selection only when the deletion answers true. Otherwise the chosen songs stay
  // ticked and the person can go on from there.
  const erase = async () => {
    if (await deleteSelected(selectedIds)) change({ selectedIds: null })
  }
  return (
    <View style={[styles.row, styles.pills]}>
      <Pressable
        role="button"
        onPress={() => change({ selectedIds: isAll ? [] : tracks.map(({ id }) => id) })}
        style={styles.pill}
      >
        <Text style={styles.text}>{isAll ? t('music.clear') : t('music.all')}</Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={t('music.deleteSelected')}
        disabled={count === 0}
        onPress={erase}
        style={[styles.pill, styles.danger, count === 0 && styles.inert]}
      >
        <Icon name="trash-outline" size={16} color={colors.white} />
        {count > 0 && <Text style={styles.text}>{count}</Text>}
      </Pressable>
    </View>
  )
}

/**
 * The later styles in an array win, so danger must follow pill to replace its background, and
 * inert only dims what the others have drawn.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  pills: { gap: spacing.sm },
  pill: {
    minHeight: 40,
    minWidth: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
    backgroundColor: palette.glass.base,
  },
  danger: { backgroundColor: colors.error },
  inert: { opacity: 0.4 },
  text: { ...typography.caption, fontWeight: typography.weight.bold, color: colors.white },
})
