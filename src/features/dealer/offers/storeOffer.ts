import type { ContactMethods, DealerPackage, DealerSeller, PackageFields } from '@protocol/dealer'
import { unlessDone } from '@/core/calls/unlessDone'
import { recordsIn } from '@/core/records'
import {
  addDealerSeller,
  createPackage,
  deletePackage,
  getCoinDealerDashboard,
  getDealerPackages,
  getDealerSellers,
  updateDealerContact,
  updateDealerSeller,
  updateDealerVisibility,
  updatePackage,
} from '../dealerApi'

/** After a lost answer, the service is asked whether it has the change. */
const store = <Answer>(sent: Promise<Answer>, isStored: () => Promise<boolean>): Promise<Answer | undefined> =>
  sent.catch((error) => unlessDone(error, isStored))

/** A new package, or `pack` anew. `known` are those from before. */
export const storePackage = (
  pack: DealerPackage | null,
  fields: PackageFields,
  known: readonly DealerPackage[] | undefined,
): Promise<unknown> =>
  store(pack ? updatePackage(pack._id, fields) : createPackage(fields), async () => {
    const isMeant = ({ _id }: DealerPackage) =>
      pack ? _id === pack._id : known !== undefined && !known.some((old) => old._id === _id)
    return (await getDealerPackages()).some((found) => isMeant(found) && holds(found, fields))
  })

const holds = (pack: DealerPackage, { coins, description = '', discountPercent = 0, packageName }: PackageFields) =>
  pack.packageName === packageName &&
  pack.coins === coins &&
  (pack.description ?? '') === description &&
  (pack.discountPercent ?? 0) === discountPercent

/** The one in the window. */
export const starPackage = (id: string): Promise<unknown> =>
  store(updatePackage(id, { isFeatured: true }), async () =>
    (await getDealerPackages()).some(({ _id, isFeatured }) => _id === id && isFeatured === true),
  )

export const dropPackage = (id: string): Promise<unknown> =>
  store(deletePackage(id), async () => !(await getDealerPackages()).some(({ _id }) => _id === id))

/** A new seller, or another daily limit for `seller`. */
export function storeSeller(seller: DealerSeller | null, playerId: string, dailyLimit?: number): Promise<unknown> {
  const id = seller?.user?._id
  return store(id ? updateDealerSeller(id, dailyLimit) : addDealerSeller(playerId, dailyLimit), async () =>
    recordsIn((await getDealerSellers()).sellers).some(
      (found) =>
        (id ? found.user?._id === id : found.user?.playerId === playerId.trim()) &&
        (found.dailyLimit || undefined) === dailyLimit,
    ),
  )
}

/** Whether the market shows the dealer. */
export const storeListing = (isListed: boolean): Promise<unknown> =>
  store(
    updateDealerVisibility(isListed),
    async () => ((await getCoinDealerDashboard()).isPubliclyListed === true) === isListed,
  )

export const storeContacts = (contacts: ContactMethods) =>
  store(updateDealerContact(contacts), async () => {
    const stored = (await getCoinDealerDashboard()).contactInfo
    return ways.every((way) => (stored?.[way] || undefined) === contacts[way])
  })

const ways = ['whatsapp', 'telegram', 'phone', 'instagram'] as const satisfies (keyof ContactMethods)[]
