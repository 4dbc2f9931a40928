/** How often the screen is drawn in a second; 0 leaves it to the phone. Only Android can be told, and only by the app's own module. */
export type SetRefreshRate = (rate: number) => void
