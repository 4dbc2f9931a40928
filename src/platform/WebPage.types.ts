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
      data?: undefined
      before?: undefined
    }
  | {
      url: string
      html?: undefined
      base?: undefined
      hasAddress?: undefined
      /**
       * What the page finds in its `window` before its own scripts run. In browsers they lie in the frame's name, and
       * the page has to look there: see `WebPage.web.tsx`. A `token` doesn't: it needs a place in the address. A page
       * with data may go and open nothing by itself.
       */
      data?: Record<string, unknown>
      /** A script that runs before the page's own. Browsers can't do that: there, pages bring along what they need. */
      before?: string
    }

export type WebPageProps = Page & {
  ref?: Ref<WebPageHandle>
  /** What screen readers call it. Not for mere decoration. */
  label?: string
  /**
   * Other addresses it may go to, and what the frames within it may show. Without it, none. Browsers can't hold a page
   * back.
   */
  allows?: (address: string, isTopFrame: boolean) => boolean
  /**
   * Where it is now, each time it has moved on, and whether `goBack` leads anywhere. In browsers, pages have to say
   * so: see `WebPage.web.tsx`.
   */
  onNavigate?: (address: string, canGoBack: boolean) => void
  /** Begins and ends to load, whether it comes or not. Browsers only tell the end. */
  onLoading?: (isLoading: boolean) => void
  /** A script for the page, after each load. */
  after?: string
  /** The page can't be had: what the server has answered, from 400 on, or 0 for no answer. */
  onFail?: (status: number) => void
  /** The system has ended the page, for want of memory. Only another one helps. */
  onGone?: () => void
  /** Sound and films of the page begin with a touch of theirs. */
  isQuiet?: boolean
  /** What it posts as JSON by `ReactNativeWebView.postMessage`. Comes from this page alone, not from where it has gone since. */
  onMessage?: (message: PageMessage) => void
  style?: StyleProp<ViewStyle>
}

export type WebPageHandle = {
  /** Calls a function of the page's `window`, or of something in it: "player.stop". One that isn't there yet misses it: let the page say when it is ready. */
  call(name: string, ...args: unknown[]): void
  /** Runs a script in the page. */
  run(script: string): void
  /** To the page before, if there is one. */
  goBack(): void
  /** Loads it anew. `isFresh`: with nothing of what earlier pages have left behind. */
  reload(isFresh?: boolean): void
}

export type PageMessage = Record<string, unknown>
