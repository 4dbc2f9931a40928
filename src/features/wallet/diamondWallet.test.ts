import { expect, test } from 'vitest'
import { beansOf, coinsOf, levelShare, readDiamondWallet } from './diamondWallet'

test.each<[string, answer: object, isHidden: boolean, gain: string, beans: number, coins: number]>([
  ['a broadcaster', { wallet: { diamonds: 125 }, businessRoles: ['broadcaster'] }, false, 'beans', 0.01, 62],
  [
    'one on an iPhone that hides beans',
    { wallet: { diamonds: 125 }, businessRoles: ['broadcaster'] },
    true,
    'unsaid',
    0.01,
    62,
  ],
  ['somebody else', { wallet: { diamonds: 1 } }, false, 'coins', 0.00008, 0],
  ['the wallet alone', { diamonds: 3, conversionRate: { diamondToCoinsPercent: 60 } }, false, 'coins', 0.00024, 1],
  ['nothing', {}, false, 'coins', 0, 0],
])('%s', (_who, answer, isHidden, gain, beans, coins) => {
  const wallet = readDiamondWallet(answer, isHidden)
  expect([wallet.gain, beansOf(wallet), coinsOf(wallet)]).toEqual([gain, beans, coins])
})

const level = (minDiamonds: number) => ({ name: '', minDiamonds })

test.each([
  [50, 0],
  [100, 0],
  [150, 0.5],
  [900, 1],
])('%d diamonds between 100 and 200', (totalDiamondsEarned, share) =>
  expect(levelShare({ currentLevel: level(100), nextLevel: level(200), totalDiamondsEarned })).toBe(share),
)
test('the highest level is full', () => expect(levelShare({ currentLevel: level(100) })).toBe(1))
