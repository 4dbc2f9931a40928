import { ask, element, emoji, inWords, isTurkish, launchData, play } from './host.js'

// A reel turns at once and stops when the service has said where.

const machine = location.pathname.split('/')[2]
const looks = {
  'fruit-slots': { name: 'Fruit Slots', pictures: ['1f352', '1f34b', '1f347', '1f349', '1f514', '1f48e'] },
  'pirate-king': {
    name: 'Pirate King',
    className: 'pirates',
    pictures: ['1f99c', '2693', '1f9ed', '1f3f4-200d-2620-fe0f', '1f4b0', '1f451'],
  },
}
const { name, className = '', pictures } = looks[machine] ?? looks['fruit-slots']
const t = inWords({
  spin: ['SPIN', 'ÇEVİR'],
  hello: ['Three of a kind win', 'Üç aynı resim kazandırır'],
  back: ['Your bet is back', 'Bahsin geri geldi'],
  short: ['Not enough coins', 'Yeterli coin yok'],
  more: ['Get coins', 'Coin al'],
  off: ['Games are switched off right now', 'Oyunlar şu an kapalı'],
  offline: ['No connection. Spin again: nothing is paid twice', 'Bağlantı yok. Yeniden çevir: iki kez ödenmez'],
  failed: ['The machine doesn’t answer. Please try again', 'Makine yanıt vermiyor. Lütfen tekrar dene'],
  less: ['Lower bet', 'Bahsi azalt'],
  raise: ['Higher bet', 'Bahsi artır'],
  wins: ['What it pays', 'Kazançlar'],
})

const CELL = 8.5
const LOOP = 6
const FIRST_STOP_MS = 700
const NEXT_STOP_MS = 380
const LANDING_MS = 650
const GREAT = 10

const find = (id) => document.getElementById(id)
const [news, spinButton, betText, purse] = [
  find('news'),
  find('spin'),
  find('bet').children[1],
  find('purse').lastChild,
]
const wait = (ms) => new Promise((resolve) => setTimeout(resolve, ms))
const grouped = (value) => value.toLocaleString(isTurkish ? 'tr' : 'en')
const anyPicture = () => Math.floor(Math.random() * pictures.length)

let bets = []
let pays = []
let bet = 0
let isSpinning = false
/** Of a spin that had no answer yet. */
let openKey = ''

const symbol = (picture) => element('img', { src: emoji(pictures[picture]), alt: '', draggable: false })
const reels = [0, 1, 2].map((place) => {
  const box = element('div', { className: 'reel' })
  const strip = element('div', { className: 'strip' })
  box.append(strip)
  find('reels').append(box)
  return { box, strip, shown: (place * 2 + 1) % pictures.length }
})

/** The picture in the middle, half of its neighbours above and below. */
const middle = (row) => `translateY(${-(row * CELL) + 4.25}rem)`

function rest(reel) {
  reel.strip.replaceChildren(...[anyPicture(), reel.shown, anyPicture()].map(symbol))
  reel.strip.style.transform = middle(1)
}

function run({ box, strip }) {
  const loop = Array.from({ length: LOOP }, anyPicture)
  strip.replaceChildren(...[...loop, ...loop].map(symbol))
  box.classList.add('running')
}

async function land(reel, picture) {
  const { box, strip } = reel
  const way = [anyPicture(), picture, ...Array.from({ length: LOOP }, anyPicture)]
  reel.shown = picture
  box.classList.remove('running')
  strip.replaceChildren(...way.map(symbol))
  strip.style.transform = middle(1)
  const frames = [{ transform: middle(LOOP) }, { transform: middle(1) }]
  // It runs a little too far, and falls back.
  strip.animate(frames, { duration: LANDING_MS, easing: 'cubic-bezier(.2, .8, .35, 1.18)' })
  await wait(LANDING_MS * 0.62)
  play('newludo_token_move', { speed: 0.55, volume: 1.6 })
  navigator.vibrate?.(12)
}

function show(text, isGreat = false) {
  news.classList.toggle('great', isGreat)
  news.textContent = text
}

function showBalance(coins) {
  purse.textContent = grouped(coins)
}

function chooseBet(step) {
  const place = Math.min(Math.max(bets.indexOf(bet) + step, 0), bets.length - 1)
  bet = bets[place]
  betText.textContent = grouped(bet)
  find('less').disabled = place === 0
  find('more').disabled = place === bets.length - 1
}

function rain(count) {
  for (let i = 0; i < count; i++) {
    const coin = element('img', { src: emoji('1fa99'), alt: '' })
    coin.style.left = `${Math.random() * 92}%`
    const turn = `rotate(${Math.random() * 720 - 360}deg)`
    const fall = coin.animate([{ transform: 'none' }, { transform: `translateY(110vh) ${turn}` }], {
      duration: 900 + Math.random() * 900,
      delay: Math.random() * 900,
      easing: 'cubic-bezier(.4, 0, .9, .7)',
      fill: 'both',
    })
    fall.onfinish = () => coin.remove()
    find('rain').append(coin)
  }
}

function celebrate(win) {
  if (win === 0) return show('')
  if (win === bet) return show(t.back)
  for (const { shown, strip } of reels) if (shown === reels[0].shown) strip.children[1].classList.add('won')
  const isGreat = win >= bet * GREAT
  show(`+${grouped(win)}`, true)
  rain(isGreat ? 46 : 14)
  play(isGreat ? 'ludo_win_cheer' : 'newludo_dice_rolled_6')
}

const sentences = { INSUFFICIENT_BALANCE: t.short, INSUFFICIENT_COINS: t.short, GAMES_OFF: t.off, OFFLINE: t.offline }

function explain({ message }) {
  show(sentences[message] ?? t.failed)
  if (sentences[message] !== t.short) return
  news.append(element('button', { type: 'button', text: t.more, onclick: () => window.JsBridge.recharge() }))
}

async function spin() {
  if (isSpinning) return
  if (bet === 0) return begin()
  isSpinning = true
  document.body.classList.add('spinning')
  show('')
  play('newludo_choose_piece')
  for (const reel of reels) run(reel)
  openKey ||= crypto.randomUUID?.() ?? `${Date.now()}-${Math.random()}`
  try {
    const [answer] = await Promise.all([
      ask('POST', `/games/${machine}/spins`, { bet, idempotencyKey: openKey }),
      wait(FIRST_STOP_MS),
    ])
    openKey = ''
    showBalance(answer.balance - answer.win)
    for (const [place, reel] of reels.entries()) {
      land(reel, answer.reels[place])
      await wait(place < 2 ? NEXT_STOP_MS : LANDING_MS)
    }
    showBalance(answer.balance)
    celebrate(answer.win)
  } catch (error) {
    if (error.message !== 'OFFLINE') openKey = ''
    for (const reel of reels) {
      reel.box.classList.remove('running')
      rest(reel)
    }
    explain(error)
  }
  document.body.classList.remove('spinning')
  isSpinning = false
}

function listPays() {
  const rowOf = (count, picture, pay) => {
    const row = element('p')
    row.append(...Array(count).fill(picture).map(symbol), element('b', { text: `× ${pay}` }))
    return row
  }
  const rows = pays.map((pay, picture) => rowOf(3, picture, pay))
  find('pays').replaceChildren(...rows.reverse(), rowOf(2, 0, 1))
}

async function begin() {
  await launchData()
  const answer = await ask('GET', `/games/${machine}/machine`).catch(explain)
  find('splash').style.display = 'none'
  if (!answer) return
  ;({ bets, pays } = answer)
  bet = bets[1]
  chooseBet(0)
  showBalance(answer.balance)
  listPays()
  show(t.hello)
}

document.title = name
document.body.className = className
document.querySelector('h1').textContent = name
spinButton.textContent = t.spin
for (const [id, label] of Object.entries({ less: t.less, more: t.raise, info: t.wins })) find(id).ariaLabel = label
for (const reel of reels) rest(reel)
spinButton.onclick = spin
find('window').onclick = spin
// A spin without an answer keeps the bet it was sent with.
const isFree = () => !isSpinning && !openKey && bet > 0
find('less').onclick = () => isFree() && chooseBet(-1)
find('more').onclick = () => isFree() && chooseBet(1)
find('info').onclick = () => {
  find('pays').hidden = false
}
find('pays').onclick = () => {
  find('pays').hidden = true
}
// They may have bought some meanwhile.
addEventListener('focus', async () => {
  if (isSpinning || bet === 0) return
  const answer = await ask('GET', `/games/${machine}/machine`).catch(() => null)
  if (answer && !isSpinning) showBalance(answer.balance)
})
begin()
