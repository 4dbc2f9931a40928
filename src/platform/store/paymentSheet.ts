import { onBack } from '../screen/onBack'

const ways = ['Pay', 'Pay later', 'Fail', 'Cancel'] as const
type Way = (typeof ways)[number]

const styles = {
  sheet:
    'color-scheme: dark; width: 280px; box-sizing: border-box; padding: 24px; border: 0; border-radius: 16px;' +
    'background: Canvas; color: CanvasText; font: 16px Inter, system-ui; text-align: center',
  price: 'margin: 0; font-size: 28px; font-weight: 700',
  note: 'margin: 4px 0 20px; opacity: 0.7',
  way: 'display: block; width: 100%; min-height: 44px; margin-top: 8px; border: 0; border-radius: 10px; font: inherit;',
  pay: 'background: CanvasText; color: Canvas; font-weight: 600',
  other: 'background: color-mix(in srgb, CanvasText 14%, Canvas); color: CanvasText',
}

function draw<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style: string, text = ''): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag)
  element.style.cssText = style
  element.textContent = text
  return element
}

/** How the stand-in for a store asks for money. No window of its own: browsers block those after a wait. */
export function askForPayment(price: string): Promise<Way> {
  return new Promise((resolve) => {
    const sheet = draw('dialog', styles.sheet)
    const finish = (way: Way) => {
      stopListening()
      // Gives the focus back, which a mere removal doesn't.
      sheet.close()
      sheet.remove()
      resolve(way)
    }
    const stopListening = onBack(() => {
      finish('Cancel')
      return true
    })
    // Left to itself, it closes as the key goes down. The key's way up would then leave the page, too.
    sheet.addEventListener('keydown', (event) => event.key === 'Escape' && event.preventDefault())
    sheet.addEventListener('close', () => finish('Cancel'))

    const buttons = ways.map((way) => {
      const button = draw('button', styles.way + (way === 'Pay' ? styles.pay : styles.other), way)
      button.onclick = () => finish(way)
      return button
    })
    sheet.ariaLabel = 'Payment'
    sheet.append(draw('p', styles.price, price), draw('p', styles.note, 'No real money moves.'), ...buttons)
    document.body.append(sheet)
    sheet.showModal()
  })
}
