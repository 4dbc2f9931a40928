/** True while the app is in front. */
export const useAppActive = (): boolean => true

/** `visible`, but false while nobody can see the app: for animations and read marks. */
export const useSurfaceVisible = (visible: boolean): boolean => visible
