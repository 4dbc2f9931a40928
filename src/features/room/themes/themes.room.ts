import { roomLayers } from '../session/roomLayers'
import { ThemeSelector } from './ThemeSelector'

roomLayers.add({ id: 'themes', order: 110, Component: ThemeSelector })
