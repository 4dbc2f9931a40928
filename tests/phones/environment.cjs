const { WebSocket } = require('ws')
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env.js')

const countsIn = (addresses) =>
  class extends WebSocket {
    constructor(address, ...rest) {
      super(address, ...rest)
      addresses.push(String(address))
    }
  }

/** One phone, and a fresh development server of its own. */
module.exports = class extends ReactNativeEnvironment {
  isOn = true
  timers = new Set()
  /** Addresses of all that were opened. */
  sockets = []

  constructor(config, context) {
    super(config, context)
    // React Native's preset hides them behind modules of a phone. Later than here is too late.
    this.global.ofNode = {
      ...{ fetch, Headers, Request, Response, FormData, Blob, AbortController, AbortSignal },
      WebSocket: countsIn(this.sockets),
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
    this.global.switchOff = () => this.switchOff()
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
    const { tsImport } = await import('tsx/esm/api')
    const { startServer } = await tsImport('../../server/startServer.ts', __filename)
    this.server = await startServer({ port: 0 })
    const { address, control } = this.server
    this.global.control = control
    Object.assign(this.global.process.env, {
      EXPO_PUBLIC_API_BASE_URL: `${address}api/v1`,
      EXPO_PUBLIC_SOCKET_URL: address,
      EXPO_PUBLIC_BASE_URL: address,
      EXPO_PUBLIC_DEV: '1',
      // Or the testing library would want every change wrapped, also those that the server sends.
      RNTL_SKIP_AUTO_CLEANUP: 'true',
    })
  }
}
