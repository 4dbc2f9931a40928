/** Fixed when the app is built. Each has to be written out in full where it is read. */
declare const process: {
  env: {
    EXPO_PUBLIC_API_BASE_URL?: string
    EXPO_PUBLIC_API_TIMEOUT?: string
    EXPO_PUBLIC_BASE_URL?: string
    EXPO_PUBLIC_SOCKET_URL?: string
    EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID?: string
    EXPO_PUBLIC_GOOGLE_IOS_URL_SCHEME?: string
    EXPO_PUBLIC_SUPPORT_ADDRESS?: string
    EXPO_PUBLIC_STORE_ADDRESS?: string
    EXPO_PUBLIC_SITE?: string
    EXPO_PUBLIC_GAMES_ORIGIN?: string
    EXPO_PUBLIC_VIDEO_SITE?: string
    /** '1' in builds for development: only they hold what hangs on it. */
    EXPO_PUBLIC_DEV?: string
  }
}

interface NodeRequire {
  /** Metro finds all files of a folder, given as written-out values. */
  context(folder: string, recursive: boolean, filter: RegExp): { keys(): string[]; <T>(file: string): T }
}

/** Browsers only. Its own types come apart and would bring much more. */
declare module 'react-dom' {
  import type { ReactNode, ReactPortal } from 'react'
  export function createPortal(children: ReactNode, container: Element): ReactPortal
}
