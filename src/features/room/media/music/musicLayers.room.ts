import { roomLayers } from '@/features/visit/roomLayers'
import { FloatingMusicPlayer } from './FloatingMusicPlayer'
import { MusicSheet } from './MusicSheet'

// Above all that takes touches by itself: a finger has to reach it. Films take none, and it would cover them.
roomLayers.add({ id: 'musicPlayer', order: 75, when: () => true, Component: FloatingMusicPlayer })
roomLayers.add({ id: 'music', order: 100, Component: MusicSheet })
