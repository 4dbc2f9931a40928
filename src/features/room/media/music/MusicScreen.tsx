/*
 * Shows the music library as a page or inside a sheet, with one part visible at a time and the
 * player bar over its foot. A single view object holds the tab, the search and the selection; the
 * header and the playlist tab read it and alter it through the same change function. The songs
 * come from the playlist store, while the query that loads them supplies the state shown until
 * they are there. Header and system back share one way out: leave the inner part first, then the
 * screen.
 */
import { NavigationContext } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useContext, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useStoreValue } from '@/core/valueStore'
import { ROOM_WIDTH } from '@/features/visit/people/computeSeatLayout'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { PageHeader } from '@/ui/PageHeader'
import { StateView } from '@/ui/StateView'
import { EqTab } from './EqTab'
import { LocalTab } from './LocalTab'
import { firstView, type LibraryView } from './libraryView'
import { MUSIC_NIGHT } from './musicLook'
import { NowPlayingBar } from './NowPlayingBar'
import { PlaylistHeader } from './PlaylistHeader'
import { PlaylistTab } from './PlaylistTab'
import { loadPlaylist, playlist } from './playlist'
import { useDeviceSongs } from './useDeviceSongs'

type MusicScreenProps = {
  /** What it begins with. */
  tab?: LibraryView['tab']
  /** Without it this is a page, and goes back. */
  onClose?: () => void
  /** Of a sheet: gets what the back action does here, and null at the end. True: there was something to leave. */
  registerBack?: (handler: (() => boolean) | null) => void
}

/** The own songs: what to play into the room, and how it sounds. */
export function MusicScreen({ tab = firstView.tab, onClose, registerBack }: MusicScreenProps) {
  const t = useText('liveRoom')
  const insets = useSafeAreaInsets()
  // Read from the context because useNavigation throws where there is no navigator. In a sheet
  // without one this is simply undefined, and onClose does the leaving.
  const page = useContext(NavigationContext)
  // The tab prop counts here only for the first render. A later change of it does not move the
  // view, but it does change the tab that leavePart returns to.
  const [view, setView] = useState({ ...firstView, tab })
  const device = useDeviceSongs()
  const stored = useQuery({ queryKey: ['musicPlaylist'], queryFn: loadPlaylist })
  const tracks = useStoreValue(playlist)
  // Merges into the newest state, so two changes in one event both survive and callers name only
  // the fields they alter.
  const change = (part: Partial<LibraryView>) => setView((now) => ({ ...now, ...part }))

  // Takes one step back per call and tells whether there was one. Opened on the playlist and now
  // on 'eq', the first call returns to the playlist with true, the next gives false and the caller
  // may close.
  const leavePart = () => {
    if (view.selectedIds) change({ selectedIds: null })
    else if (view.tab !== tab) change({ tab })
    else return false
    return true
  }
  const goBack = () => {
    if (leavePart()) return
    if (onClose) onClose()
    else page?.goBack()
  }
  const handleBack = useEffectEvent(leavePart)
  const register = useEffectEvent((handler: (() => boolean) | null) => registerBack?.(handler))
  // Registers once, on mount, and takes the handler back on unmount. The effect events let that
  // one handler see the current view and tab; a plain closure would go on judging by those of the
  // first render.
  useEffect(() => {
    register(() => handleBack())
    return () => register(null)
  }, [])

  // Scans by itself only while no device songs are known. Coming back to a filled list keeps it,
  // and the refresh button scans again on demand.
  const openDevice = () => {
    change({ tab: 'local' })
    if (device.songs.length === 0) device.scan()
  }

  return (
    <View style={[styles.page, { paddingTop: insets.top }]}>
      <View style={styles.column}>
        {view.tab === 'playlist' && (
          <>
            <PlaylistHeader
              tracks={tracks ?? none}
              view={view}
              change={change}
              openDevice={openDevice}
              onBack={goBack}
            />
            {tracks ? (
              <PlaylistTab tracks={tracks} view={view} change={change} openDevice={openDevice} />
            ) : (
              <StateView query={stored} />
            )}
          </>
        )}
        {view.tab === 'local' && (
          <>
            <PageHeader
              title={t('music.addFromPhone')}
              subtitle={t('music.deviceFiles')}
              right={<IconButton isPlain icon="refresh" label={t('music.rescan')} onPress={() => device.scan()} />}
              onBack={goBack}
            />
            <LocalTab device={device} />
          </>
        )}
        {view.tab === 'eq' && (
          <>
            <PageHeader title={t('music.equalizer')} subtitle={t('music.soundTone')} onBack={goBack} />
            <EqTab />
          </>
        )}
        <NowPlayingBar />
      </View>
    </View>
  )
}

/**
 * One shared empty list, so the header can count 0 tracks before the store has any.
 */
const none: never[] = []

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: MUSIC_NIGHT },
  column: { flex: 1, width: '100%', maxWidth: ROOM_WIDTH, alignSelf: 'center' },
})
