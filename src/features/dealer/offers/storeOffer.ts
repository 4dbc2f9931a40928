import type { ContactMethods, DealerPackage, PackageFields } from '@protocol/dealers'
import { type CallOptions, once } from '@/core/call'
import { unlessDone } from '@/core/unlessDone'
import {
  createPackage,
  deletePackage,
  getCoinDealerDashboard,
  getDealerPackages,
  updateDealerContact,
  updateDealerVisibility,
  updatePackage,
} from '../dealerApi'

/** Grows with every change that has arrived. What is sent again after another one is no repeat any more. */
let changes = 0

/** After a lost answer, the service is asked whether it has the change. */
async function store<Answer>(send: (options: CallOptions) => Promise<Answer>, isStored: () => Promise<boolean>) {
  const answer = await send({ ...once, since: changes }).catch((error) => unlessDone(error, isStored))
  changes += 1
  return answer
}

/** A new package, or `pack` anew. `known` are those from before. */
export const storePackage = (
  pack: DealerPackage | null,
  fields: PackageFields,
  known: readonly DealerPackage[] | undefined,
): Promise<unknown> =>
  store(
    (options) => (pack ? updatePackage(pack._id, fields, options) : createPackage(fields, options)),
    async () => {
      const isMeant = ({ _id }: DealerPackage) =>
        pack ? _id === pack._id : known !== undefined && !known.some((old) => old._id === _id)
      return (await getDealerPackages()).some((found) => isMeant(found) && holds(found, fields))
    },
  )

const holds = (pack: DealerPackage, { coins, description = '', discountPercent = 0, packageName }: PackageFields) =>
  pack.packageName === packageName &&
  pack.coins === coins &&
  (pack.description ?? '') === description &&
  (pack.discountPercent ?? 0) === discountPercent

/** The one in the window. */
export const starPackage = (id: string): Promise<unknown> =>
  store(
    (options) => updatePackage(id, { isFeatured: true }, options),
    async () => (await getDealerPackages()).some(({ _id, isFeatured }) => _id === id && isFeatured === true),
  )

export const dropPackage = (id: string): Promise<unknown> =>
  store(
    (options) => deletePackage(id, options),
    async () => !(await getDealerPackages()).some(({ _id }) => _id === id),
  )

/** Whether the market shows the dealer. */
export const storeListing = (isListed: boolean): Promise<unknown> =>
  store(
    (options) => updateDealerVisibility(isListed, options),
    async () => ((await getCoinDealerDashboard()).isPubliclyListed === true) === isListed,
  )

export const storeContacts = (contacts: ContactMethods) =>
  store(
    (options) => updateDealerContact(contacts, options),
    async () => {
      const stored = (await getCoinDealerDashboard()).contactInfo
      return ways.every((way) => (stored?.[way] || undefined) === contacts[way])
    },
  )

const ways = ['whatsapp', 'telegram', 'phone', 'instagram'] as const satisfies (keyof ContactMethods)[]
