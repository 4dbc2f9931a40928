/** So long a thrown dice rolls before it shows its face, and so long the face stays. */
export const DICE_ROLL_MS = 2500
export const DICE_FACE_MS = 3000
