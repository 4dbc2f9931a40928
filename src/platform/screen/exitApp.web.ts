import type { AskToExit } from './exitApp.types'

export const askToExit: AskToExit = () => false
