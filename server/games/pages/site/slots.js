/*
 * Runs a machine with three reels whose results come from the service: the page sends a bet, and
 * lands the reels on the places it is told. begin loads the bets, the payouts and the balance;
 * until that has worked bet stays 0, and a tap on the machine loads again instead of spinning.
 * spin leads from the running reels over the answer to the landing, and ends in celebrate or
 * explain. The bet can't be changed while isSpinning or openKey is set.
 */
import { ask, element, emoji, inWords, isTurkish, launchData, play } from './host.js'
import { createReel, LANDING_MS, symbolOf } from './slotReel.js'

// A machine for coins. What it shows is drawn and paid by the service.

const machine = location.pathname.split('/')[2]
const looks = {
  'fruit-slots': { name: 'Fruit Slots', pictures: ['1f352', '1f34b', '1f347', '1f349', '1f514', '1f48e'] },
  'pirate-king': {
    name: 'Pirate King',
    className: 'pirates',
    pictures: ['1f99c', '2693', '1f9ed', '1f3f4-200d-2620-fe0f', '1f4b0', '1f451'],
  },
}
/**
 * An unknown machine gets the look of the first one, while requests still carry the name from the
 * path.
 */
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

const FIRST_STOP_MS = 700
const NEXT_STOP_MS = 380
/**
 * In multiples of the bet.
 */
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

let bets = []
let pays = []
let bet = 0
let isSpinning = false
/** Of a spin that had no answer yet. */
let openKey = ''

/**
 * With six pictures the reels start at 1, 3 and 5, so the first sight isn't a winning row.
 */
const reels = [0, 1, 2].map((place) => createReel(find('reels'), pictures, (place * 2 + 1) % pictures.length))

function show(text, isGreat = false) {
  news.classList.toggle('great', isGreat)
  news.textContent = text
}

function showBalance(coins) {
  purse.textContent = grouped(coins)
}

function chooseBet(step) {
  // Stops at the first and the last bet. A step of 0 changes nothing and only brings the text and
  // the two buttons up to date.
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
    // A coin is gone after 2.7 s at the latest: up to 0.9 s of delay and up to 1.8 s of falling.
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
  // With a bet of 50, a win of 50 is only the bet returned, 100 makes the reels shine, and 500
  // gets the great rain and the cheer.
  if (win === bet) return show(t.back)
  for (const reel of reels) reel.shine()
  const isGreat = win >= bet * GREAT
  show(`+${grouped(win)}`, true)
  rain(isGreat ? 46 : 14)
  play(isGreat ? 'ludo_win_cheer' : 'newludo_dice_rolled_6')
}

const sentences = { INSUFFICIENT_BALANCE: t.short, INSUFFICIENT_COINS: t.short, GAMES_OFF: t.off, OFFLINE: t.offline }

function explain({ message }) {
  show(sentences[message] ?? t.failed)
  // Compares the sentence and not the code, so both codes for too few coins lead to the button.
  if (sentences[message] !== t.short) return
  // Added after show, which replaces all that the line holds.
  news.append(element('button', { type: 'button', text: t.more, onclick: () => window.JsBridge.recharge() }))
}

async function spin() {
  if (isSpinning) return
  if (bet === 0) return begin()
  isSpinning = true
  document.body.classList.add('spinning')
  show('')
  play('newludo_choose_piece')
  for (const reel of reels) reel.run()
  // A key left from a spin without an answer is used again, so that the service can tell a repeat
  // from a new spin. The second form serves browsers that lack randomUUID.
  openKey ||= crypto.randomUUID?.() ?? `${Date.now()}-${Math.random()}`
  try {
    // A quick answer still waits until the reels have run for 700 ms, while a failure ends the
    // wait at once.
    const [answer] = await Promise.all([
      ask('POST', `/games/${machine}/spins`, { bet, idempotencyKey: openKey }),
      wait(FIRST_STOP_MS),
    ])
    // Answered, so the next spin needs a key of its own, whatever happens while this one is being
    // shown.
    openKey = ''
    // Holds the win back until the reels have landed: a balance of 1040 with a win of 100 reads
    // 940 until then.
    showBalance(answer.balance - answer.win)
    for (const [place, reel] of reels.entries()) {
      reel.land(answer.reels[place])
      // The last reel gets its full landing time, so that the celebration doesn't start before it
      // lies still.
      await wait(place < 2 ? NEXT_STOP_MS : LANDING_MS)
    }
    showBalance(answer.balance)
    celebrate(answer.win)
  } catch (error) {
    // Only OFFLINE leaves open whether the spin was counted. After any other error the key is
    // dropped, and the bet can be changed again.
    if (error.message !== 'OFFLINE') openKey = ''
    // Stops the running and brings back the picture that a reel last landed on.
    for (const reel of reels) reel.rest()
    explain(error)
  }
  document.body.classList.remove('spinning')
  isSpinning = false
}

function listPays() {
  const rowOf = (count, picture, pay) => {
    const row = element('p')
    const symbols = Array.from({ length: count }, () => symbolOf(pictures[picture]))
    row.append(...symbols, element('b', { text: `× ${pay}` }))
    return row
  }
  const rows = pays.map((pay, picture) => rowOf(3, picture, pay))
  // A payout belongs to the picture at the same place. The last comes first in the list, and two
  // of the first picture, which return the bet, close it.
  find('pays').replaceChildren(...rows.reverse(), rowOf(2, 0, 1))
}

async function begin() {
  await launchData()
  // explain returns nothing, so a failure leaves answer empty and bet at 0.
  const answer = await ask('GET', `/games/${machine}/machine`).catch(explain)
  // Also done after a failure, as the sentence about it would otherwise stay behind the splash.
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
  // Nothing to refresh before the first load, and during a spin the balance belongs to that spin.
  if (isSpinning || bet === 0) return
  const answer = await ask('GET', `/games/${machine}/machine`).catch(() => null)
  // Asked again because a spin may have begun while the answer was on its way, and an older
  // balance must not overwrite its own.
  if (answer && !isSpinning) showBalance(answer.balance)
})
begin()
