import { roomLayers } from '../../session/roomLayers'
import { FloatingMusicPlayer } from './FloatingMusicPlayer'
import { MusicSheet } from './MusicSheet'

// Above whatever else plays in the room: a finger has to reach it.
roomLayers.add({ id: 'musicPlayer', order: 99, when: () => true, Component: FloatingMusicPlayer })
roomLayers.add({ id: 'music', order: 100, Component: MusicSheet })
