// Inside the app, steps here must be none of the browser's: its way back would leave the app. So this page keeps its own
// trail, in the frame's name, which goes with the frame.
if (parent !== window) {
  const trail = JSON.parse(window.name || '[]')
  const open = (address, steps) => {
    window.name = JSON.stringify(steps)
    location.replace(address)
  }
  const goOn = (event, address) => {
    event.preventDefault()
    open(address, [...trail, location.href])
  }

  document.addEventListener('click', (event) => {
    const link = event.target.closest('a')
    if (link) goOn(event, link.href)
  })
  document.addEventListener('submit', (event) =>
    goOn(event, `${event.target.action}?${new URLSearchParams(new FormData(event.target))}`),
  )
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || JSON.parse(data).call !== 'goBack' || trail.length === 0) return
    open(trail.at(-1), trail.slice(0, -1))
  })
  parent.postMessage(JSON.stringify({ address: location.href }), '*')
}
