/*
 * Shows a canoe race that arrives as messages over a live line, and sends back joins, leaves and
 * paddle strokes. A race message goes through follow, which replaces the whole race state, updates
 * the counts kept in seen and redraws the card and the progress dots. Apart from that, an
 * animation loop eases a shown count per paddler and the camera, and draws the river, the water
 * and the clock. One's own strokes are counted in paddle before the service confirms them, so
 * follow must not let an older count pull them back.
 */
import { element, inWords, openLine, play, post } from './host.js'
import { createRiver, hulls, STROKE } from './river.js'
import { createWater } from './water.js'

// The race is the service's. Here is what one sees of it, and two paddles.

const query = new URLSearchParams(location.search)
const isNight = query.get('scene') === 'night'
const t = inWords({
  title: ['Canoe race', 'Kano yarışı'],
  rules: ['Left, right, left: the quickest hands win', 'Sol, sağ, sol: en hızlı eller kazanır'],
  join: ['Take a paddle', 'Kürek al'],
  stay: ['Get out', 'Vazgeç'],
  again: ['Once more', 'Bir daha'],
  alone: ['Waiting for somebody to race', 'Bir rakip bekleniyor'],
  soon: ['Starts in', 'Başlıyor:'],
  home: ['You’re home. The others are still on their way', 'Vardın. Diğerleri hâlâ yolda'],
  watch: ['You watch this race', 'Bu yarışı izliyorsun'],
  go: ['GO!', 'BAŞLA!'],
  won: ['You win!', 'Kazandın!'],
  result: ['Finish', 'Sonuç'],
  close: ['Close', 'Kapat'],
  left: ['Left', 'Sol'],
  right: ['Right', 'Sağ'],
  offline: ['Connecting…', 'Bağlanıyor…'],
})
const medals = ['🥇', '🥈', '🥉']

const find = (id) => document.getElementById(id)
const [card, count, sides, way] = ['card', 'count', 'sides', 'way'].map(find)
const [title, text, list, join] = card.children

/**
 * Stands in until the first race message: with nobody aboard mine() finds nothing, and a track of
 * 1 keeps the division by race.track finite.
 */
let race = { phase: 'open', paddlers: [], me: '', track: 1, most: 6 }
/** When the present part ends, by this page's own clock. */
let endsAt = 0
/** What is seen of somebody: it glides after what is known. */
const seen = new Map()
/**
 * The side of one's last stroke. Empty means that either side may begin.
 */
let side = ''
/**
 * Measured in strokes, not in points.
 */
let camera = 0

const mine = () => race.paddlers.find(({ uid }) => uid === race.me)
/**
 * Judged by one's own count in seen, which runs ahead of the service, so paddling ends at the line
 * without waiting for an answer.
 */
const isHome = () => (seen.get(race.me)?.strokes ?? 0) >= race.track
const isRacing = () => race.phase === 'on' && Boolean(mine()) && !isHome()
const colourOf = (place) => hulls[place % hulls.length]

function face({ avatar, name = '' }) {
  // Spreading splits a name by code points, so an emoji at its start isn't cut in half.
  return avatar ? element('img', { src: avatar, alt: '' }) : element('i', { text: [...name][0] })
}

function drawPeople() {
  const isOver = race.phase === 'over'
  const rows = race.paddlers.map((paddler, lane) => {
    const row = element('li', { className: paddler.uid === race.me ? 'me' : '' })
    row.style.setProperty('--colour', colourOf(lane))
    row.dataset.place = medals[paddler.place - 1] ?? `${paddler.place}.`
    row.append(face(paddler), paddler.name ?? '')
    return { row, place: paddler.place }
  })
  // Sorted only after the rows are built, so a colour still comes from the lane and not from the
  // finishing place.
  if (isOver) rows.sort((one, other) => one.place - other.place)
  const free = element('li', { className: 'free' })
  free.append(element('i', { text: '+' }))
  list.replaceChildren(...rows.map(({ row }) => row), ...(isOver || rows.length === race.most ? [] : [free]))
}

function drawCard() {
  const { phase, paddlers } = race
  const me = mine()
  card.hidden = phase === 'on'
  card.className = phase
  title.textContent = phase === 'over' ? (me?.place === 1 ? t.won : t.result) : t.title
  text.textContent = phase === 'over' ? '' : paddlers.length === 1 && me ? t.alone : t.rules
  join.textContent = phase === 'over' ? t.again : me ? t.stay : t.join
  // Hidden only from somebody outside a full race: those in it need the button to get out, and
  // after the end it offers another race.
  join.hidden = phase !== 'over' && !me && paddlers.length === race.most
  drawPeople()
}

function drawWay() {
  way.replaceChildren(
    ...race.paddlers.map(({ uid, strokes }, lane) => {
      const dot = element('i', { className: uid === race.me ? 'me' : '' })
      dot.style.background = colourOf(lane)
      // 15 strokes on a track of 60 put the dot at 25%. The cap keeps it on the bar if a count
      // goes past the track.
      dot.style.left = `${Math.min(100, (100 * strokes) / race.track)}%`
      return dot
    }),
  )
}

function callOut(phase) {
  if (phase === 'on') {
    // Forgets the last side of the race before, so that the first stroke counts on either hand.
    side = ''
    play('ludo_my_turn')
  }
  if (phase === 'over') play(mine()?.place === 1 ? 'ludo_win_cheer' : 'newludo_dice_rolled_6')
}

function follow(news) {
  const before = race
  race = news
  // The service sends time left, not a time of day, so its clock and this one need not agree. Null
  // becomes 0, which showTime treats as already over.
  endsAt = news.leftMs === null ? 0 : performance.now() + news.leftMs
  for (const paddler of news.paddlers) {
    const known = seen.get(paddler.uid)
    // Hands are ahead of the news of them.
    const strokes =
      paddler.uid === news.me && news.phase === 'on' ? Math.max(paddler.strokes, known?.strokes ?? 0) : paddler.strokes
    // A newcomer's shown count starts at the known one, so somebody first seen in the middle of a
    // race doesn't ease up from zero.
    if (!known) seen.set(paddler.uid, { strokes, shown: strokes, at: 0 })
    else if (strokes !== known.strokes) Object.assign(known, { strokes, at: performance.now() })
  }
  // Clears the counts of the last race before a start. Without it the larger old count of one's
  // own would win in the comparison above as soon as the phase is on.
  if (news.phase === 'open' || news.phase === 'ready') for (const known of seen.values()) known.strokes = 0
  // Compared with the phase before, as several messages may carry the same one and the sound
  // belongs to the change.
  if (before.phase !== news.phase) callOut(news.phase)
  // The card is hidden during the race and needs no redrawing then, but the step into that phase
  // still needs one call to hide it.
  if (news.phase !== 'on' || before.phase !== 'on') drawCard()
  sides.hidden = !isRacing()
  drawWay()
}

/**
 * Only the leading http is replaced, so https turns into wss and http into ws.
 */
const line = openLine(
  `${location.origin.replace(/^http/, 'ws')}/games/live`,
  { game: 'kano' },
  (news) => {
    find('splash').style.display = 'none'
    if (news.type === 'race') follow(news)
  },
  (isThere) => {
    if (!isThere) text.textContent = t.offline
  },
)

const water = createWater(find('water'), {
  deep: isNight ? [0.02, 0.09, 0.25] : [0.0, 0.42, 0.58],
  shallow: isNight ? [0.07, 0.28, 0.5] : [0.16, 0.78, 0.8],
  glint: isNight ? [0.55, 0.65, 0.95] : [0.85, 1, 0.95],
})
const river = createRiver(find('river'), isNight)

function paddle(to) {
  if (!isRacing()) return
  // Comes before the check for a repeated side, so a wrong tap still marks the hand that is due.
  for (const each of ['left', 'right']) find(each).classList.toggle('next', each !== to)
  if (side === to) return
  side = to
  line.say({ type: 'paddle', side })
  const me = seen.get(race.me)
  // Counted without waiting for an answer, and capped at the track so that the last stroke is just
  // enough for isHome. The time in `at` is what draw later works out strokeMs from.
  Object.assign(me, { strokes: Math.min(me.strokes + 1, race.track), at: performance.now() })
  sides.hidden = isHome()
  // The river writes spot into the same object that seen holds, so it is absent until this canoe
  // has been through a first frame.
  if (me.spot) river.touch(me.spot.x + (to === 'left' ? -24 : 24), me.spot.y + 8, 5)
  play('newludo_token_move', { speed: to === 'left' ? 0.6 : 0.68, volume: 0.8 })
}

function showTime(now) {
  // Rounded up: 200 ms still read as 1, and 0 appears only when the time is used up.
  const left = Math.max(0, Math.ceil((endsAt - now) / 1000))
  const { phase } = race
  find('clock').textContent = phase === 'on' || phase === 'ready' ? `${left} s` : ''
  // With 29.4 s left GO! is shown, with 28.9 s it is gone. For a race that begins with 30 s that
  // is its first second.
  const isStart = phase === 'on' && endsAt - now > 29_000
  const hint = mine() ? t.home : t.watch
  const said = isStart ? t.go : phase === 'on' && !isRacing() ? hint : ''
  count.className = said === t.go ? '' : 'hint'
  if (count.textContent !== said) count.textContent = said
  if (phase !== 'ready') return
  const words = `${t.soon} ${left}`
  // This runs in every frame, so unchanged words end it here. Otherwise the tick below would sound
  // with each frame instead of once a second.
  if (text.textContent === words) return
  text.textContent = words
  if (left <= 3 && left > 0) play('ludo_last_sec', { volume: 0.5 })
}

let last = performance.now()
function draw(now) {
  // The cap keeps a pause, such as a page in the background, from becoming one huge step for the
  // easing and the splashes.
  const ms = Math.min(100, now - last)
  last = now
  const canoes = race.paddlers.map(({ uid, name, avatar }, lane) => {
    const canoe = seen.get(uid)
    // Closes ms / 180 of the gap: a gap of 1 stroke shrinks by 0.1 in 18 ms. The limit of 1 keeps
    // it from shooting past the target.
    canoe.shown += (canoe.strokes - canoe.shown) * Math.min(1, ms / 180)
    // Taken from whether the count is odd, for oneself too, and not from the side that was
    // pressed.
    const rows = canoe.strokes % 2 ? 'left' : 'right'
    return Object.assign(canoe, { lane, name, avatar, side: rows, strokeMs: now - canoe.at, isMe: uid === race.me })
  })
  const leader = canoes.toSorted((one, other) => other.shown - one.shown)[0]
  // Follows one's own canoe, or the leader for those who watch, or the start when nobody is
  // aboard.
  const wanted = canoes.find(({ isMe }) => isMe)?.shown ?? leader?.shown ?? 0
  camera += (wanted - camera) * Math.min(1, ms / 260)
  const { top, bottom } = find('card').parentElement.getBoundingClientRect()
  river.draw({ camera, stage: { top, bottom }, canoes, track: race.track, ms })
  // Moves along with the camera, and drifts on by one unit in 24 seconds even when nobody paddles.
  water(now / 1000, (camera * STROKE) / innerWidth + now / 24_000)
  showTime(now)
  requestAnimationFrame(draw)
}

for (const edge of ['top', 'bottom']) {
  // A missing margin gives Number(null), which is 0, and an unreadable one gives NaN, which also
  // falls to 0.
  document.documentElement.style.setProperty(`--${edge}`, Number(query.get(`game_margin_${edge}`)) || 0)
}
document.body.classList.toggle('night', isNight)
for (const id of ['close', 'left', 'right']) find(id).ariaLabel = t[id]
join.onclick = () => line.say({ type: mine() && race.phase !== 'over' ? 'leave' : 'join' })
find('close').onclick = () => post({ type: 'CLOSE_REQUEST' })
// The whole stage paddles: nobody looks at their thumbs.
sides.onpointerdown = ({ clientX }) => paddle(clientX < innerWidth / 2 ? 'left' : 'right')
// A key press has no place.
sides.onclick = ({ detail, target }) => detail === 0 && target.id && paddle(target.id)
find('river').onpointerdown = ({ clientX, clientY }) => river.touch(clientX, clientY)
addEventListener('keydown', ({ key, repeat }) => {
  if (!repeat && key.startsWith('Arrow')) paddle(key.slice(5).toLowerCase())
})

// inGame turns false as soon as one is home, while running holds until the phase itself changes.
window.__yvExitState = () => JSON.stringify({ inGame: isRacing(), running: race.phase === 'on' })
window.__yvLeaveGame = () => {
  line.say({ type: 'leave' })
  window.JsBridge.quit()
}
requestAnimationFrame(draw)
