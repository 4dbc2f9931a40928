/*
 * Puts the music components side by side with made-up songs. Two of them take no song from here
 * but read the shared player, so an effect fills the room, the player and the position on
 * mounting, and empties them on leaving.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { Example } from '@/ui/Example'
import { ExpandedPlayer } from './ExpandedPlayer'
import { MiniPlayer } from './MiniPlayer'
import { MusicEqualizer } from './MusicEqualizer'
import { changePlayer, emptyPlayer, musicPosition } from './musicPlayer'
import { TrackRow } from './PlaylistRows'
import type { PlaylistTrack } from './playlist'
import { VinylDisc } from './VinylDisc'
import { VinylThumb } from './VinylThumb'

/**
 * The id serves as the path too, so two examples need different ids. A `duration` of 0 stands for
 * an unknown length.
 */
const track = (id: string, title: string, duration: number): PlaylistTrack => ({
  id,
  title,
  duration,
  filePath: id,
  sourceUri: null,
  fileSize: 0,
  mimeType: 'audio/mpeg',
  addedAt: '',
})

const playing = track('gallery', 'Gece Yarısından Sonra Sahilde Çalan Uzun Bir Şarkı', 247)

/** What plays a song into the room. Nothing sounds here. */
export function Gallery() {
  // The room goes first: whatever follows it stops a song as soon as one is there without a seat
  // or a role. `me` and the host share an id for the same reason.
  useEffect(() => {
    // Music ends where its player has neither a seat nor a right.
    useRoom.setState({
      mySeat: 1,
      me: { id: 'host', isInvisible: false },
      room: { _id: '', roomName: '', host: { _id: 'host' } },
    })
    changePlayer({ currentTrack: playing, isPlaying: true, duration: playing.duration })
    // Second 83 of 247, so bars stand at about a third.
    musicPosition.set(83)
    // The player is emptied before the room. The other way round, a song would be left for a
    // moment in a room without a seat.
    return () => {
      emptyPlayer()
      useRoom.empty()
    }
  }, [])

  return (
    <>
      <Example name="Records, and the cover of a song" row>
        <VinylDisc title={playing.title} size={168} iconSize={26} isSpinning />
        <VinylDisc title="Sabah" size={60} iconSize={14} isSpinning />
        <VinylDisc title="Deniz" size={40} iconSize={11} isSpinning={false} />
        <VinylThumb title="Sabah" size={46} isSpinning />
      </Example>
      <Example name="Equaliser" row>
        <MusicEqualizer isActive />
        <MusicEqualizer isActive size="large" title="Gece Yarısı" />
      </Example>
      <Example name="Songs: one that plays, and one of unknown length">
        <TrackRow track={playing} />
        <TrackRow track={track('other', 'Sabah', 0)} />
      </Example>
      <Example name="Player">
        <View style={styles.low}>
          <MiniPlayer onExpand={() => {}} onDock={() => {}} />
        </View>
      </Example>
      <Example name="Large player">
        <View style={styles.high}>
          <ExpandedPlayer onClose={() => {}} />
        </View>
      </Example>
    </>
  )
}

const styles = StyleSheet.create({ low: { height: 200 }, high: { height: 560 } })
