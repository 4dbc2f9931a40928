import { useContext } from 'react'
import { AtRest } from '../lists/AtRest'
import { useSeen } from '../useSeen'

/**
 * False for a moving picture that nobody sees, or of which too many would move. By itself, Android decodes each of them frame
 * by frame for as long as it is there: below other pages, and in the pocket.
 */
export const useMoves = (): boolean => useSeen(!useContext(AtRest))
