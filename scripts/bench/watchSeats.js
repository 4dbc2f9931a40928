// Runs in the page before the app does. Notes when a seat that reads differently has reached the screen.

let changed = []
const painted = []

new MutationObserver((records) => {
  for (const { target } of records) changed.push(target.getAttribute('aria-label'))
}).observe(document, { subtree: true, attributes: true, attributeFilter: ['aria-label'] })

// A message that is sent while a frame is made arrives as soon as it is painted.
const frameEnd = new MessageChannel()
frameEnd.port1.onmessage = () => {
  const at = Date.now()
  for (const label of changed) painted.push({ label, at })
  changed = []
}
function watchFrame() {
  frameEnd.port2.postMessage(null)
  requestAnimationFrame(watchFrame)
}
requestAnimationFrame(watchFrame)

/** The labels since the last call, each with its time. */
window.paintedLabels = () => painted.splice(0)
