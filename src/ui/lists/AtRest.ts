import { createContext } from 'react'

/**
 * True around animations of which too many would move at once. Each is dozens of pictures, and phones move every
 * one by itself. Inside, they end the round they are in and then show how they begin. Moving pictures halt at once, and
 * on Android alone: iPhones and browsers draw them beside the page.
 */
export const AtRest = createContext(false)
