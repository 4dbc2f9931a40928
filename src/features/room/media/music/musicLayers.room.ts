import { roomLayers } from '@/features/visit/roomLayers'
import { FloatingMusicPlayer } from './FloatingMusicPlayer'
import { MusicSheet } from './MusicSheet'

// Above all effects: a finger has to reach it. Below cards: it would lie on their buttons in a low window.
roomLayers.add({ id: 'musicPlayer', order: 88, when: () => true, Component: FloatingMusicPlayer })
roomLayers.add({ id: 'music', order: 100, Component: MusicSheet })
