import type { AlphaSide } from '@protocol/gifts'

/** Parts of the film's frame, from its top left corner: x, y, width, height. */
const packings: Record<AlphaSide, { picture: number[]; mask: number[] }> = {
  right: { picture: [0, 0, 1 / 2, 1], mask: [1 / 2, 0, 1 / 2, 1] },
  left: { picture: [1 / 2, 0, 1 / 2, 1], mask: [0, 0, 1 / 2, 1] },
  topright: { picture: [0, 0, 2 / 3, 1], mask: [2 / 3, 0, 1 / 3, 1 / 2] },
  none: { picture: [0, 0, 1, 1], mask: [0, 0, 0, 0] },
}

/** The picture lies on black, so its soft edges are as dark as they have to be: it isn't multiplied by its mask. */
const shaders = {
  VERTEX: `
    attribute vec2 corner;
    varying vec2 point;
    void main() {
      point = vec2(corner.x, 1.0 - corner.y);
      gl_Position = vec4(corner * 2.0 - 1.0, 0, 1);
    }`,
  FRAGMENT: `
    precision highp float;
    varying vec2 point;
    uniform sampler2D film;
    uniform vec4 picture, mask;
    uniform vec2 edge;
    // Right at its edge a part would take on colour from its neighbour.
    vec4 look(vec4 part) {
      return texture2D(film, clamp(part.xy + point * part.zw, part.xy + edge, part.xy + part.zw - edge));
    }
    void main() {
      gl_FragColor = vec4(look(picture).rgb, mask.z > 0.0 ? look(mask).g : 1.0);
    }`,
}

type AlphaFilm = {
  source: string
  alphaSide: AlphaSide
  /** 0: for ever. */
  loops: number
}

/**
 * Between quotes in a script. Whole films come as a text, and have nothing to escape: a cheap phone would stand still while
 * it goes through them letter by letter.
 */
const escaped = (text: string): string =>
  ['"', '<', '\\', '\n', '\r'].some((sign) => text.includes(sign))
    ? JSON.stringify(text).slice(1, -1).replaceAll('<', '\\u003c')
    : text

/**
 * The page that plays a film with its mask, in phones and browsers alike. It posts "ready" once it takes `play(isOn,
 * isMuted)`, "start" with the film's milliseconds when the first picture stands, then "end", or else "fail".
 */
export const alphaFilmPage = ({ source, alphaSide, loops }: AlphaFilm): string => `<!DOCTYPE html>
<meta name="viewport" content="width=device-width">
<style>
  html, body { height: 100%; margin: 0; overflow: hidden; background: transparent }
  canvas { display: block; width: 100%; height: 100%; object-fit: cover }
  /* No phone is this wide: the room goes on beside the film. */
  @media (min-width: 500px) {
    canvas { -webkit-mask: linear-gradient(90deg, transparent, #000 15%, #000 85%, transparent) }
  }
  video { position: absolute; top: 0; width: 1px; height: 1px; opacity: 0 }
</style>
<canvas></canvas>
<video playsinline preload="auto" crossorigin="anonymous"></video>
<script>
  const source = "${escaped(source)}"
  const film = ${JSON.stringify({ loops, ...packings[alphaSide], ...shaders })}
  const tell = (type, ms) => ReactNativeWebView.postMessage(JSON.stringify({ type, ms }))
  window.onerror = () => tell('fail')

  const canvas = document.querySelector('canvas')
  const video = document.querySelector('video')
  const gl = canvas.getContext('webgl', { antialias: false, depth: false })
  const program = gl.createProgram()
  for (const type of ['VERTEX', 'FRAGMENT']) {
    const shader = gl.createShader(gl[type + '_SHADER'])
    gl.shaderSource(shader, film[type])
    gl.compileShader(shader)
    gl.attachShader(program, shader)
  }
  gl.bindAttribLocation(program, 0, 'corner')
  gl.linkProgram(program)
  gl.useProgram(program)
  const place = (name) => gl.getUniformLocation(program, name)
  gl.uniform4fv(place('picture'), film.picture)
  gl.uniform4fv(place('mask'), film.mask)

  // One triangle that covers everything.
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([0, 0, 2, 0, 0, 2]), gl.STATIC_DRAW)
  gl.enableVertexAttribArray(0)
  gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0)

  gl.bindTexture(gl.TEXTURE_2D, gl.createTexture())
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR)
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE)
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE)

  // A phone's oldest browser can't say when the next picture stands.
  let second
  function drawNext() {
    if (video.requestVideoFrameCallback) return video.requestVideoFrameCallback(draw)
    requestAnimationFrame(() => {
      const isNew = video.readyState > 1 && video.currentTime !== second
      second = video.currentTime
      if (isNew) draw()
      else drawNext()
    })
  }

  // Without a graphics chip each picture takes long. The film shows fewer then, and people can use the room meanwhile.
  const REST = 3
  function drawAgain(msTaken) {
    if (msTaken < 8) drawNext()
    else setTimeout(drawNext, msTaken * REST)
  }

  let hasStarted = false
  function draw() {
    const start = performance.now()
    if (!hasStarted) {
      const { videoWidth, videoHeight } = video
      canvas.width = videoWidth * film.picture[2]
      canvas.height = videoHeight * film.picture[3]
      gl.viewport(0, 0, canvas.width, canvas.height)
      gl.uniform2f(place('edge'), 1.5 / videoWidth, 1.5 / videoHeight)
    }
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGB, gl.RGB, gl.UNSIGNED_BYTE, video)
    gl.drawArrays(gl.TRIANGLES, 0, 3)
    if (!hasStarted) tell('start', video.duration * 1000)
    hasStarted = true
    drawAgain(performance.now() - start)
  }
  drawNext()

  let left = film.loops
  video.loop = left === 0
  video.onended = () => (--left > 0 ? video.play() : tell('end'))
  video.onerror = () => tell('fail')

  // Android halts it for whatever else begins to sound. The picture goes on.
  let isWanted = false
  video.onpause = () => isWanted && !video.ended && !video.muted && play(true, true)
  window.play = (isOn, isMuted) => {
    isWanted = isOn
    video.muted = isMuted
    if (!isOn) return video.pause()
    if (video.ended) return
    // Browsers refuse sound before the first press on a page.
    video.play().catch(({ name }) => {
      if (name !== 'NotAllowedError') return
      video.muted = true
      video.play()
    })
  }
  // Browsers keep only some sixteen of these, and may take long to clear away.
  window.onpagehide = () => gl.getExtension('WEBGL_lose_context').loseContext()

  async function load() {
    // Films of the app come as they are. iPhones play them from an address only.
    const isPacked = source.startsWith('data:')
    video.src = isPacked ? URL.createObjectURL(await (await fetch(source)).blob()) : source
    tell('ready')
  }
  load().catch(() => tell('fail'))
</script>`
