// In place of the video site's own player: the same calls, states and errors. A clip is a picture in slow motion with
// its second in large digits, so that two windows side by side prove themselves.
;(() => {
  // Must be read while the script first runs, as currentScript is null in later callbacks. A
  // script at /x/iframe_api gives /x/, below which clips and pictures are fetched.
  const site = new URL('.', document.currentScript.src).href
  const State = { UNSTARTED: -1, ENDED: 0, PLAYING: 1, PAUSED: 2, BUFFERING: 3, CUED: 5 }
  const NOT_FOUND = 100
  const LOAD_MS = 200
  const SEEK_MS = 60

  const looks = `
    .clip { position: relative; height: 100%; overflow: hidden; background: #000; color: #fff; font: 600 min(4vw, 9vh) Inter, system-ui, sans-serif; text-align: center }
    .clip img { position: absolute; inset: 0; width: 100%; height: 100%; object-fit: cover; animation: drift 16s ease-in-out infinite alternate paused }
    .clip.playing img { animation-play-state: running }
    .clip div { position: absolute; inset: auto 0 20%; text-shadow: 0 1px 2px #000a, 0 0 4vw #000 }
    .clip b { display: block; font-size: min(15vw, 36vh); line-height: 1.1; font-variant-numeric: tabular-nums }
    @keyframes drift { from { transform: scale(1.04) } to { transform: scale(1.2) translate(-3%, 2%) } }
  `

  const clockText = (second) => `${Math.floor(second / 60)}:${String(Math.floor(second) % 60).padStart(2, '0')}`

  /** The operator lets players fail, so many times in each window. */
  function failureFor({ mark, times, code }) {
    // Kept as one text, "mark count", for this tab. With mark 7 and two times, it becomes "7 1",
    // then "7 2", and the third load plays. Another mark starts again from 0.
    const [seen, count] = (sessionStorage.getItem('failedClips') ?? '').split(' ')
    const failed = seen === String(mark) ? Number(count) : 0
    if (failed >= times) return undefined
    sessionStorage.setItem('failedClips', `${mark} ${failed + 1}`)
    return code
  }

  class Player {
    #events
    #state = State.UNSTARTED
    #clip = null
    /** Where it stood when it last began to run, and when that was. */
    #second = 0
    /**
     * 0 means that the clock stands still.
     */
    #since = 0
    #timers = []
    /**
     * Number of the latest load. Whoever waited for an answer and finds another number here has
     * been overtaken and gives up.
     */
    #loads = 0
    #sound = Object.assign(new Audio(), { loop: true })
    #box = document.createElement('div')

    constructor(id, { events }) {
      this.#events = events
      document.head.append(Object.assign(document.createElement('style'), { textContent: looks }))
      this.#box.className = 'clip'
      document.getElementById(id).replaceWith(this.#box)
      // Told later, so that the caller already holds the new player when its listener runs.
      setTimeout(() => events.onReady?.({ target: this }), LOAD_MS)
    }

    #turn(state) {
      this.#state = state
      this.#box.classList.toggle('playing', state === State.PLAYING)
      this.#events.onStateChange?.({ target: this, data: state })
    }

    #rest() {
      // Has to come before the clock is stopped, or the seconds since the last start are lost:
      // begun at 30 and run for 5, it stays at 35.
      this.#second = this.getCurrentTime()
      this.#since = 0
      for (const timer of this.#timers) clearTimeout(timer)
      this.#timers = []
      this.#sound.pause()
    }

    #run() {
      this.#since = performance.now()
      // The first ends the clip: one of 212 seconds, started at 200, ends after 12. Both belong to
      // this run, so #rest has to clear them before another one begins.
      this.#timers = [
        setTimeout(() => this.#end(), (this.#clip.seconds - this.#second) * 1000),
        setInterval(() => this.#show(), 50),
      ]
      // The song loops and may be shorter than the clip: at second 130, one of 60 seconds starts
      // at 10. Its length is NaN until it has loaded; then onloadedmetadata finds the place
      // instead.
      if (Number.isFinite(this.#sound.duration)) this.#sound.currentTime = this.#second % this.#sound.duration
      // Browsers that keep it silent before the first touch let the picture run.
      this.#sound.play().catch(() => {})
      this.#turn(State.PLAYING)
    }

    #end() {
      this.#rest()
      // Timers fire a little late, so the clock may have run past the end. This sets it to the
      // exact length.
      this.#second = this.#clip.seconds
      this.#show()
      this.#turn(State.ENDED)
    }

    #show() {
      const digits = this.#box.querySelector('b')
      const text = clockText(this.getCurrentTime())
      if (digits && digits.textContent !== text) digits.textContent = text
    }

    /** Runs on after a moment, as from a line. */
    #buffer(ms) {
      this.#rest()
      this.#turn(State.BUFFERING)
      this.#timers = [setTimeout(() => this.#run(), ms)]
    }

    /**
     * Listeners hear UNSTARTED at once, BUFFERING when the clip is known, and PLAYING after
     * LOAD_MS more. On an error the state stays UNSTARTED and there is no clip, so playVideo and
     * seekTo do nothing.
     */
    async loadVideoById(vid, start = 0) {
      const load = ++this.#loads
      this.#rest()
      this.#clip = null
      this.#second = start
      this.#turn(State.UNSTARTED)
      const answer = await fetch(`${site}clips/${vid}`)
      const clip = answer.ok ? await answer.json() : null
      // Stands before failureFor, so that a load given up doesn't use up one of the failures.
      if (load !== this.#loads) return
      const code = clip ? clip.fault && failureFor(clip.fault) : NOT_FOUND
      if (code) {
        this.#events.onError?.({ target: this, data: code })
        return
      }
      this.#clip = clip
      const title = document.createElement('div')
      title.append(document.createElement('b'), clip.title)
      this.#box.replaceChildren(Object.assign(new Image(), { src: `${site}vi/${vid}/hqdefault.jpg`, alt: '' }), title)
      this.#show()
      // Not awaited: the picture starts on time even if the song comes late or not at all.
      this.#playSong(new URL(clip.song, site), load)
      this.#buffer(LOAD_MS)
    }

    /** Fetched whole: browsers can't move within what comes without ranges. */
    async #playSong(address, load) {
      const answer = await fetch(address)
      if (!answer.ok) return
      const song = URL.createObjectURL(await answer.blob())
      if (load !== this.#loads) {
        URL.revokeObjectURL(song)
        return
      }
      // The browser keeps a blob in memory as long as its address is valid, so the last song's is
      // given back.
      if (this.#sound.src) URL.revokeObjectURL(this.#sound.src)
      this.#sound.src = song
      this.#sound.onloadedmetadata = () => {
        this.#sound.currentTime = this.getCurrentTime() % this.#sound.duration
      }
      // When #run came first, its own play() had no such song yet, so it is started here.
      if (this.#state === State.PLAYING) this.#sound.play().catch(() => {})
    }

    playVideo() {
      // While buffering, a timer is already set to run the clip; a second start would leave two
      // sets of timers.
      if (!this.#clip || this.#state === State.PLAYING || this.#state === State.BUFFERING) return
      if (this.#state === State.ENDED) this.#second = 0
      this.#run()
    }

    /** As with the true player, one that comes while a video loads is lost. */
    pauseVideo() {
      if (this.#state !== State.PLAYING) return
      this.#rest()
      this.#turn(State.PAUSED)
    }

    stopVideo() {
      // Also stops a load still waiting for its answer, which would otherwise start playing later.
      this.#loads++
      this.#rest()
      if (this.#clip) this.#turn(State.CUED)
    }

    seekTo(second) {
      if (!this.#clip) return
      // Only a paused clip stays still. One that has ended or was stopped plays on from the new
      // place, after SEEK_MS. Seconds outside are drawn in: 500 in a clip of 380 becomes 380.
      const isRunning = this.#state !== State.PAUSED
      this.#rest()
      this.#second = Math.min(Math.max(0, second), this.#clip.seconds)
      this.#show()
      if (isRunning) this.#buffer(SEEK_MS)
    }

    setVolume(volume) {
      this.#sound.volume = volume / 100
    }
    getCurrentTime() {
      return this.#second + (this.#since ? (performance.now() - this.#since) / 1000 : 0)
    }
    getDuration() {
      return this.#clip?.seconds ?? 0
    }
    getVideoUrl() {
      return `${site}watch?v=${this.#clip?.vid ?? ''}`
    }
    unloadModule() {}
    setOption() {}
  }

  window.YT = { Player, PlayerState: State }
  // The page sets this function before the script arrives, so YT must be in place when it is
  // called.
  window.onYouTubeIframeAPIReady?.()
})()
