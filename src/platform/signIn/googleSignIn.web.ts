import { GOOGLE_WINDOW } from '@protocol/standIns'
import type { GoogleResult, GoogleSignIn } from './googleSignIn.types'

const failed = (message: string): GoogleResult => ({ problem: 'failed', message })
const noServer = 'In a browser, Google sign-in needs the development server.'

/** Browsers choose among sample accounts, in a small window of the development server. */
export const googleSignIn: GoogleSignIn = {
  async signIn() {
    const server = process.env.EXPO_PUBLIC_API_BASE_URL
    if (!server) return failed(noServer)
    const address = new URL(GOOGLE_WINDOW, new URL(server, location.href))
    // At once: browsers open windows only right after a press.
    const chooser = window.open(address, 'google', 'popup,width=400,height=600')
    if (!chooser) return failed('The browser blocked the window of Google sign-in.')
    return Promise.race([answerOf(chooser, address.origin), missing(address)]).finally(() => chooser.close())
  },
  signOut: async () => {},
}

function answerOf(chooser: Window, origin: string): Promise<GoogleResult> {
  return new Promise((resolve) => {
    let wasClosed = false
    // Nobody is told when a window closes. Its answer may still be on the way, hence the second look.
    const watch = setInterval(() => {
      if (wasClosed) finish({ problem: 'cancelled' })
      wasClosed = chooser.closed
    }, 300)
    const hear = (message: MessageEvent<GoogleResult>) => {
      if (message.source === chooser && message.origin === origin) finish(message.data)
    }
    function finish(result: GoogleResult) {
      clearInterval(watch)
      removeEventListener('message', hear)
      resolve(result)
    }
    addEventListener('message', hear)
  })
}

/** Settles only when no such window is served there: with another server behind the app, or none. */
function missing(address: URL): Promise<GoogleResult> {
  return new Promise((resolve) => {
    const tell = () => resolve(failed(noServer))
    fetch(address).then(({ ok }) => ok || tell(), tell)
  })
}
