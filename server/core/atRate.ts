/** Something that happens so often for so long, also when the server is late. `step` gets the number of those before. */
export function atRate(perSecond: number, seconds: number, step: (count: number) => void): void {
  const begun = Date.now()
  let count = 0
  const timer = setInterval(() => {
    const due = Math.min((Date.now() - begun) / 1000, seconds) * perSecond
    for (; count < due; count++) step(count)
    if (count >= perSecond * seconds) clearInterval(timer)
  }, 1000 / perSecond)
  timer.unref()
}
