// What phones put into a page by themselves. A browser can't reach into a frame of another origin: there the data stand in
// the frame's name, the token in the address, and whatever the app wants of the page comes as a message.
;(() => {
  const isFramed = parent !== window
  window.ReactNativeWebView ??= {
    postMessage: (text) => {
      if (isFramed) parent.postMessage(text, '*')
    },
  }
  const post = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message))
  window.JsBridge ??= { recharge: () => post({ type: 'RECHARGE' }), quit: () => post({ type: 'EXIT_GAME' }) }

  /** Its data, as names of this window. */
  function readName() {
    try {
      return JSON.parse(window.name)
    } catch {
      return null
    }
  }
  if (isFramed) Object.assign(window, readName())
  const token = new URLSearchParams(location.search).get('token')
  if (window.YUVO && token) window.YUVO.token ??= token

  /** "yvHost.setSound" is a function of `yvHost`. */
  function callByName(name, args) {
    const path = name.split('.')
    const owner = path.slice(0, -1).reduce((object, part) => object?.[part], window)
    owner?.[path.at(-1)]?.(...args)
  }
  addEventListener('message', ({ source, data }) => {
    if (!isFramed || source !== parent) return
    const { call, args = [], script } = JSON.parse(data)
    if (call) callByName(call, args)
    if (script) document.head.append(Object.assign(document.createElement('script'), { textContent: script }))
  })
})()
