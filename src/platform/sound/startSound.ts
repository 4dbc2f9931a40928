import { soundBeside } from './soundBeside'
import { startPlayer } from './startPlayer'
import type { StartSound } from './startSound.types'

export const startSound: StartSound = (url, onOver) => startPlayer(url, soundBeside(), onOver)
