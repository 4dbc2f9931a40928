import { roomLayers } from '@/features/visit/roomLayers'
import { ThemeSelector } from './ThemeSelector'

roomLayers.add({ id: 'themes', order: 110, Component: ThemeSelector })
