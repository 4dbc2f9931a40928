import { OwnSpecialId } from './OwnSpecialId'
import { SpecialIdShop } from './SpecialIdShop'

/** The mall's last tab: numbers of one's own to buy, or those that somebody has. */
export function SpecialIdBuy({ inventoryOnly = false }: { inventoryOnly?: boolean }) {
  return inventoryOnly ? <OwnSpecialId /> : <SpecialIdShop />
}
