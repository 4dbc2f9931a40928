export type Box = { x: number; y: number; width: number; height: number }

export const MENU_WIDTH = 200
/** As high as the longest menu. */
const MENU_HEIGHT = 240
const EDGE = 8

/** Where a menu opens beside its button: below it, or above where there is no room. Both boxes are of the window. */
export function menuPlace(button: Box, layer: Box): { top: number; right: number } {
  const top = button.y - layer.y
  const bottom = top + button.height
  return {
    top: bottom + MENU_HEIGHT < layer.height - 2 * EDGE ? bottom : Math.max(EDGE, top - MENU_HEIGHT),
    right: Math.max(EDGE, layer.width - (button.x - layer.x)),
  }
}
