/** Scripts for the pages of games, in words that a phone's oldest browser knows: it has to say that it can't draw. */

const post = `window.ReactNativeWebView.postMessage(JSON.stringify`

/** What a page in a room may ask of the app. */
export const appFunctions = `
  window.JsBridge = {
    recharge: () => ${post}({ type: 'RECHARGE' })),
    quit: () => ${post}({ type: 'EXIT_GAME' })),
  }`

/** Says "NO_WEBGL", or "GAME_READY" as soon as there is something to play. Once for each page. */
export const readyProbe = `(() => {
  if (window.__yvReadyProbe) return
  window.__yvReadyProbe = true
  const say = (type) => ${post}({ type }))

  const canDraw = () => {
    try {
      const canvas = document.createElement('canvas')
      return ['webgl', 'experimental-webgl', 'webgl2'].some((kind) => canvas.getContext(kind))
    } catch (error) {
      return false
    }
  }
  const isReady = () => {
    try {
      const splash = document.getElementById('splash')
      if (!splash || getComputedStyle(splash).display === 'none' || !splash.offsetParent) return true
      return Boolean(window.cc.director.getScene())
    } catch (error) {
      return false
    }
  }

  if (!canDraw()) return say('NO_WEBGL')
  const start = Date.now()
  const timer = setInterval(() => {
    const ready = isReady()
    if (ready) say('GAME_READY')
    if (ready || Date.now() - start > 180000) clearInterval(timer)
  }, 300)
})()`

/** Answers with "EXIT_STATE", whatever the page knows of it. */
export const askExitState = `(() => {
  let state = {}
  try {
    state = JSON.parse(window.__yvExitState()) || {}
  } catch (error) {}
  ${post}({ type: 'EXIT_STATE', inGame: state.inGame, running: state.running }))
})()`

export const leaveMatch = 'window.__yvLeaveGame ? window.__yvLeaveGame() : window.JsBridge && window.JsBridge.quit()'
