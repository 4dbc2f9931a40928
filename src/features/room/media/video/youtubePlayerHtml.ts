import { videoSite } from './videoSite'

/** The page that holds the player. The app draws all controls, so it shows none. */
export const youtubePlayerHtml = (): string => `<!DOCTYPE html>
<html>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
  <meta name="referrer" content="strict-origin-when-cross-origin">
  <style>
    html, body { height: 100%; margin: 0; overflow: hidden; background: #000 }
    #QPlayer { width: 100%; height: 100% }
  </style>
  <body>
  <div id="QPlayer"></div>
  <script>
    let player = null
    let timer

    function post(type, data) {
      if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(JSON.stringify({ type, data }))
    }

    // A command that the player doesn't know yet is lost: "ready" says from when on it does.
    function tell(name, ...args) {
      if (player && typeof player[name] === 'function') player[name](...args)
    }
    window.loadVideoById = (id, start) => tell('loadVideoById', id, start || 0)
    window.playVideo = () => tell('playVideo')
    window.pauseVideo = () => tell('pauseVideo')
    window.stopVideo = () => tell('stopVideo')
    window.seekTo = (second, allowAhead) => tell('seekTo', second, allowAhead !== false)
    // An iPhone's pages are as loud as the phone: there, 0 would change nothing.
    window.setVolume = (volume) => {
      tell('setVolume', volume)
      tell(volume > 0 ? 'unMute' : 'mute')
    }

    function attempt(step) {
      try { return step() } catch { return undefined }
    }
    function hideCaptions() {
      attempt(() => player.unloadModule('captions'))
      attempt(() => player.unloadModule('cc'))
      attempt(() => player.setOption('captions', 'track', {}))
    }
    const idOf = (address) => (/[?&]v=([^&]*)/.exec(address) || [])[1] || ''

    function onReady() {
      hideCaptions()
      post('ready', { videoId: attempt(() => idOf(player.getVideoUrl())) || '', duration: player.getDuration() })
    }
    function onStateChange({ data }) {
      clearInterval(timer)
      post('state', data)
      if (data !== YT.PlayerState.PLAYING) return
      hideCaptions()
      const tellSecond = () => post('seconds', player.getCurrentTime())
      post('duration', player.getDuration())
      tellSecond()
      timer = setInterval(tellSecond, 500)
    }

    window.onYouTubeIframeAPIReady = () => {
      player = new YT.Player('QPlayer', {
        width: '100%',
        height: '100%',
        playerVars: {
          autoplay: 0, controls: 0, rel: 0, showinfo: 0, modestbranding: 1, disablekb: 1,
          enablejsapi: 1, playsinline: 1, fs: 0, cc_load_policy: 0, origin: self.origin,
        },
        events: { onReady, onStateChange, onError: ({ data }) => post('error', data) },
      })
    }
  </script>
  <script src="${videoSite.playerScript}"></script>
</html>`
