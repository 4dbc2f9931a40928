import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

type Page =
  /** A page of our own. On phones it counts as one from `base`, and may read what lies there. */
  | {
      html: string
      base?: string
      /** Where others play only for pages with an address, browsers lend it the app's, with all that is stored there. */
      hasAddress?: boolean
      url?: undefined
    }
  | { url: string; html?: undefined; base?: undefined; hasAddress?: undefined }

export type WebPageProps = Page & {
  ref?: Ref<WebPageHandle>
  /** What screen readers call it. Not for mere decoration. */
  label?: string
  /** Other addresses it may go to. Without it, none. Browsers can't hold a page back. */
  allows?: (address: string) => boolean
  /** Where it is now, each time it has moved on. In browsers, pages have to say so: see `WebPage.web.tsx`. */
  onNavigate?: (address: string) => void
  /** Begins and ends to load, whether it comes or not. Browsers only tell the end. */
  onLoading?: (isLoading: boolean) => void
  /** Sound and films of the page begin with a touch of theirs. */
  isQuiet?: boolean
  /** What it posts as JSON by `ReactNativeWebView.postMessage`. Comes from this page alone, not from where it has gone since. */
  onMessage?: (message: PageMessage) => void
  style?: StyleProp<ViewStyle>
}

export type WebPageHandle = {
  /** Calls a function of the page's `window`. One that isn't there yet misses it: let the page say when it is ready. */
  call(name: string, ...args: unknown[]): void
  /** To the page before, if there is one. */
  goBack(): void
}

export type PageMessage = Record<string, unknown>
