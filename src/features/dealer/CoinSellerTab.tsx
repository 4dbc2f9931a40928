export function CoinSellerTab() {
  return null
}
