// The river: light that plays on moving water. Drawn small and stretched, which costs little and looks soft.

const shape = 'attribute vec2 at; void main() { gl_Position = vec4(at, 0., 1.); }'

/**
 * Positions on both axes are in widths of the canvas, so waves keep their proportions on any shape
 * of it. Three rounds of turning and bending keep the value nearest zero, and the seventh power
 * leaves only thin lines bright: 0.9 becomes 0.48, 0.5 less than 0.01. The colour leans to shallow
 * as bank goes from 0 in the middle to 1 at the sides.
 */
const paint = `precision highp float;
uniform vec2 size;
uniform float time, way;
uniform vec3 deep, shallow, glint;

/** Bright lines where waves meet. */
float net(vec2 p, float t) {
  float line = 1.;
  for (int i = 0; i < 3; i++) {
    p = mat2(.8, .6, -.6, .8) * p * 1.35;
    p += .55 * sin(p.yx * 1.7 + vec2(t, -t * .8));
    line = min(line, abs(sin(p.x + sin(p.y * .9 + t * .6))));
  }
  return pow(1. - line, 7.);
}

void main() {
  vec2 p = gl_FragCoord.xy / size.x;
  vec2 flow = vec2(p.x, p.y + way);
  float bank = abs(p.x - .5) * 2.;
  float light = net(flow * 6.5, time * .8) * .5 + net(flow * 3. + 7., time * .45) * .4;
  float swell = .5 + .5 * sin(flow.y * 7. + sin(flow.x * 6. + time * .4) * 1.4 + time * .5);
  vec3 water = mix(deep, shallow, .25 + .3 * swell + .35 * bank * bank);
  gl_FragColor = vec4(water + glint * light * (.22 + .38 * swell), 1.);
}`

/**
 * A share of each side, so about a fifth of the pixels: 1000 by 600 is drawn as 450 by 270.
 */
const SMALL = 0.45

function prepare(gl) {
  const program = gl.createProgram()
  for (const [type, source] of [
    [gl.VERTEX_SHADER, shape],
    [gl.FRAGMENT_SHADER, paint],
  ]) {
    const shader = gl.createShader(type)
    gl.shaderSource(shader, source)
    gl.compileShader(shader)
    gl.attachShader(program, shader)
  }
  // A place for an attribute counts from the next link on, so this has to come before it.
  gl.bindAttribLocation(program, 0, 'at')
  gl.linkProgram(program)
  // biome-ignore lint/correctness/useHookAtTopLevel: WebGL's own word, no hook of React.
  gl.useProgram(program)
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
  // One triangle that reaches to 3 covers the whole square from -1 to 1.
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW)
  gl.enableVertexAttribArray(0)
  gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0)
  return (name) => gl.getUniformLocation(program, name)
}

/** Gives what draws a moment of it; `way` in widths of the canvas. Without WebGL the page's own colour has to do. */
export function createWater(canvas, colours) {
  const gl = canvas.getContext('webgl', { alpha: false, antialias: false })
  if (!gl) return () => {}
  const place = prepare(gl)
  // The keys have to be names of vec3 uniforms in the shader. Set once, they stay with the
  // program.
  for (const [name, colour] of Object.entries(colours)) gl.uniform3fv(place(name), colour)
  const [size, time, way] = ['size', 'time', 'way'].map(place)

  return (seconds, distance) => {
    const [width, height] = [canvas.clientWidth * SMALL, canvas.clientHeight * SMALL].map(Math.round)
    // Setting a size, even the same one, empties the canvas and its buffer, so it happens only on
    // a change.
    if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height })
    gl.viewport(0, 0, width, height)
    gl.uniform2f(size, width, height)
    gl.uniform1f(time, seconds)
    gl.uniform1f(way, distance)
    gl.drawArrays(gl.TRIANGLES, 0, 3)
  }
}
