const { WebSocket } = require('ws')
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env.js')

const countsIn = (addresses, open) =>
  class extends WebSocket {
    constructor(address, ...rest) {
      super(address, ...rest)
      addresses.push(String(address))
      open.add(this)
      this.on('close', () => open.delete(this))
    }
  }

/** Takes away what Node has and the engine of phones lacks. Libraries that need any of it get it as on a phone. */
function takeWhatPhonesLack(global) {
  const { prototype } = global.Array
  const typedArrays = Object.getPrototypeOf(global.Int8Array.prototype)
  const iterators = Object.getPrototypeOf(Object.getPrototypeOf(prototype.values()))
  const formats = ['PluralRules', 'RelativeTimeFormat', 'ListFormat', 'DisplayNames', 'DurationFormat']
  const missing = [
    [global.Array, ['fromAsync']],
    [prototype, ['toSorted']],
    [typedArrays, ['toSorted', 'toReversed', 'with']],
    [global.Object, ['groupBy']],
    [global.Map, ['groupBy']],
    [iterators, Object.getOwnPropertyNames(iterators)],
    [global.Intl, [...formats, 'Segmenter', 'Locale']],
    [global, ['FinalizationRegistry', 'Atomics', 'SharedArrayBuffer', 'Iterator', 'WebAssembly']],
    [global, ['CompressionStream', 'DecompressionStream', 'BroadcastChannel']],
  ]
  for (const [owner, names] of missing) for (const name of names) delete owner[name]

  // The real one can't lose any of its names.
  const { species, dispose, asyncDispose, ...known } = Object.getOwnPropertyDescriptors(global.Symbol)
  global.Symbol = Object.defineProperties((name) => Symbol(name), known)
}

const missingHere = { value: undefined, configurable: true, writable: true }

/** Signals of phones say that something was called off, and not why. Node's `fetch` still takes them for its own. */
class PhoneSignal extends AbortSignal {
  static {
    Object.defineProperties(PhoneSignal.prototype, { reason: missingHere, throwIfAborted: missingHere })
  }
}

class PhoneController extends AbortController {
  constructor() {
    super()
    Object.setPrototypeOf(this.signal, PhoneSignal.prototype)
  }
}

/** Its code is loaded once for all phones of a process. Each starts a server of its own. */
let serverCode
async function loadServer() {
  const { tsImport } = await import('tsx/esm/api')
  return tsImport('../../server/startServer.ts', __filename)
}

/** One phone, and a fresh development server of its own. */
module.exports = class extends ReactNativeEnvironment {
  isOn = true
  timers = new Set()
  /** Addresses of all that were opened. */
  sockets = []
  openSockets = new Set()

  constructor(config, context) {
    super(config, context)
    // React Native's preset hides them behind modules of a phone. Later than here is too late.
    this.global.ofNode = {
      ...{ fetch, Headers, Request, Response, FormData, Blob },
      ...{ AbortController: PhoneController, AbortSignal: PhoneSignal },
      WebSocket: countsIn(this.sockets, this.openSockets),
      werift: require('werift'),
    }
    for (const name of ['setTimeout', 'setInterval', 'setImmediate']) {
      const start = this.global[name]
      this.global[name] = (...args) => {
        const timer = start(...args)
        if (this.isOn) this.timers.add(timer)
        else this.stop(timer)
        return timer
      }
    }
    this.global.sockets = this.sockets
    this.global.openSockets = this.openSockets
    this.global.switchOff = () => this.switchOff()
    takeWhatPhonesLack(this.global)
  }

  stop(timer) {
    clearTimeout(timer)
    clearImmediate(timer)
  }

  /** Whatever the app still has under way would go on beside the next test. */
  async switchOff() {
    await this.server.stop()
    await new Promise(setImmediate)
    this.isOn = false
    for (const timer of this.timers) this.stop(timer)
  }

  async setup() {
    await super.setup()
    serverCode ??= loadServer()
    const { startServer } = await serverCode
    this.server = await startServer({ port: 0 })
    const { address, control } = this.server
    this.global.control = control
    Object.assign(this.global.process.env, {
      EXPO_PUBLIC_API_BASE_URL: `${address}api/v1`,
      EXPO_PUBLIC_SOCKET_URL: address,
      EXPO_PUBLIC_BASE_URL: address.slice(0, -1),
      EXPO_PUBLIC_DEV: '1',
      // Or the testing library would want every change wrapped, also those that the server sends.
      RNTL_SKIP_AUTO_CLEANUP: 'true',
    })
  }
}
