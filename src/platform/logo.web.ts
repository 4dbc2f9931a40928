/** The page's own: it stands there before the app does. */
export const logo: number | string = '/logo.webp'
