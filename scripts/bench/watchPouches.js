// Runs in the page before the app does. Notes how long it takes from the answer to an own grab to its painted result.

let answeredAt = 0
let isDrawn = false
let tell = null

window.WebSocket = class extends WebSocket {
  constructor(...parts) {
    super(...parts)
    // Hears it before the app does.
    this.addEventListener('message', ({ data }) => {
      if (/^43\d+\[\{"ok":true,"amount"/.test(data)) answeredAt = performance.now()
    })
  }
}

new MutationObserver((records) => {
  const added = records.flatMap(({ addedNodes }) => [...addedNodes])
  if (added.some(({ textContent }) => textContent.includes('Congratulations!'))) isDrawn = true
}).observe(document, { subtree: true, childList: true })

// A message that is sent while a frame is made arrives as soon as it is painted.
const frameEnd = new MessageChannel()
frameEnd.port1.onmessage = () => {
  if (isDrawn) tell?.(performance.now() - answeredAt)
  isDrawn = false
}
function watchFrame() {
  frameEnd.port2.postMessage(null)
  requestAnimationFrame(watchFrame)
}
requestAnimationFrame(watchFrame)

/** For the next grab, in milliseconds. */
window.answerToPaint = () =>
  new Promise((resolve) => {
    tell = resolve
  })
