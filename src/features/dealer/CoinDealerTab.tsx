export function CoinDealerTab() {
  return null
}
