import { useContext } from 'react'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'

/**
 * False for a moving picture that a room covers, or in one that is a bubble. All others halt by themselves on an iPhone once
 * they have left the screen. Not among too many: with each that halts or goes on, the script waits for the screen.
 */
export const useMoves = (): boolean => !useContext(ArePagesCovered)
