/** How a history tells of beans that became coins: what went, and what came for it. */
export const beanLines = ({ beans, coins }: { beans: number; coins: number }) => [
  { type: 'withdrawal_request', to: null, amount: -beans, currency: 'usd' },
  { type: 'topup', from: null, amount: coins, currency: 'coins' },
]
