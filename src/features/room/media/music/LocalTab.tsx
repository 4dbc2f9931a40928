/*
 * Lists the songs found on the device and lets each be added to the playlist. Songs, scanning and
 * importing come from `device`, and the playlist store tells which of them are already added.
 * `LocalTab` joins the two by file path and gives each row the length known to the playlist, which
 * doubles as the sign that the song is there. Rows do their own adding, so several can be under
 * way at once.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { useStoreValue } from '@/core/valueStore'
import { useText } from '@/i18n/useText'
import { audioFiles } from '@/platform/music/audioFiles'
import { fileExt } from '@/platform/music/audioTypes'
import { Button } from '@/ui/Button'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { accent } from './musicLook'
import { playlist } from './playlist'
import { SongLine } from './SongLine'
import { SongList } from './SongList'
import { addSong, type LocalAudioItem } from './scanMusic'
import { formatDuration } from './songTime'
import type { DeviceSongs } from './useDeviceSongs'
import { VinylThumb } from './VinylThumb'

/** What lies on the device, to be put on the playlist one by one. */
export function LocalTab({ device }: { device: DeviceSongs }) {
  const t = useText('liveRoom')
  const { songs, isScanning, scan } = device
  // A map spares each row a search through the whole playlist. A playlist that isn't there yet
  // gives an empty map, and then no song counts as added.
  const lengths = new Map(useStoreValue(playlist)?.map(({ filePath, duration }) => [filePath, duration]))

  // A scan takes the place of the whole tab, the import button included, so neither an old list
  // nor "nothing found" shows in the meantime.
  if (isScanning) return <StateView query={endless} loading={t('music.scanning')} />
  return (
    <>
      {audioFiles.canPickAudioFiles && <ImportBlock device={device} />}
      {songs.length > 0 ? (
        <SongList
          songs={songs}
          count={`${songs.length} ${t('music.filesFound')}`}
          renderSong={(song) => <DeviceRow song={song} addedLength={lengths.get(song.filePath)} />}
        />
      ) : (
        <StateView
          icon="musical-notes-outline"
          title={t('music.noAudioFound')}
          action={<Button colors={accent.colors} icon="refresh" label={t('music.scanAgain')} onPress={() => scan()} />}
        />
      )}
    </>
  )
}

/**
 * `StateView` expects a query, and a scan isn't one. This stands in for a query that is always
 * fetching, has no error and nothing to fetch again.
 */
const endless = { error: null, isFetching: true, refetch: () => {} }

/**
 * Drawn above the list and above the empty state alike, so files can be imported even when the
 * scan found nothing.
 */
function ImportBlock({ device: { isImporting, importFromFiles } }: { device: DeviceSongs }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.import}>
      <Button
        colors={accent.colors}
        icon="add"
        label={t('music.importFromFiles')}
        busy={isImporting}
        onPress={() => importFromFiles()}
      />
      {audioFiles.hasMusicFolder && <Text style={styles.hint}>{t('music.iosAddHint')}</Text>}
    </View>
  )
}

/** `addedLength`: of the song in the playlist, once it is there. */
function DeviceRow({ song, addedLength }: { song: LocalAudioItem; addedLength?: number }) {
  const t = useText('liveRoom')
  // One action for each row, so the spinner shows only on the song being added. Its end doesn't
  // set the tick: that appears once the playlist holds the song's path.
  const adding = useAction({
    send: addSong,
    failed: (error) =>
      dialog.fail(error, {
        title: t('music.errorTitle'),
        fallback: t('music.addFailed'),
        withCode: false,
        icon: 'alert-circle-outline',
      }),
  })
  // A length of 0 counts as unknown, hence `||`. A song scanned with 0 but listed in the playlist
  // with 215 shows 215 seconds; before it is added it shows the length 0.
  const length = formatDuration(song.duration || (addedLength ?? 0))
  // The test is against `undefined`, not for a truthy value, because a song in the playlist with
  // length 0 is added all the same. It comes before `busy`, so the tick wins over the spinner.
  return (
    <SongLine
      title={song.title}
      line={`${length} · ${fileExt(song.fileName)}`}
      left={<VinylThumb title={song.title} size={46} />}
      right={
        addedLength !== undefined ? (
          <View style={styles.added}>
            <Icon name="checkmark" size={14} color={colors.success} />
            <Text style={styles.addedText}>{t('music.added')}</Text>
          </View>
        ) : adding.busy ? (
          <ActivityIndicator size="small" color={colors.primary} style={styles.busy} />
        ) : (
          <AddButton song={song} onPress={() => adding.run(song)} />
        )
      }
    />
  )
}

/**
 * The title belongs to the spoken label, as the rows' buttons would otherwise all sound alike.
 * `hitSlop` adds 4 points on each side, which makes the least height to touch 42 instead of 34.
 */
function AddButton({ song, onPress }: { song: LocalAudioItem; onPress: () => void }) {
  const t = useText('liveRoom')
  return (
    <Pressable role="button" aria-label={`${t('music.add')}, ${song.title}`} hitSlop={4} onPress={onPress}>
      <GradientBox {...accent} style={styles.add}>
        <Text style={styles.addText}>{t('music.add')}</Text>
      </GradientBox>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  import: { gap: spacing.sm, paddingHorizontal: spacing.lg, paddingBottom: spacing.xs },
  hint: { ...typography.sm, ...paragraph, color: colors.textSecondary },
  added: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  addedText: { ...typography.caption, color: colors.success },
  busy: { marginRight: spacing.lg },
  add: {
    minWidth: 60,
    minHeight: 34,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
  },
  addText: { ...typography.caption, fontWeight: typography.weight.bold, color: palette.bg900 },
})
