import { ApiError } from '@protocol/apiError'
import type { ContactMethods, DealerPackage, DealerSeller } from '@protocol/dealer'
import { beforeEach, expect, test, vi } from 'vitest'
import { type ApiRequest, send } from '@/core/calls/apiClient'
import { storePackage, storeSeller } from './storeOffer'

vi.mock('@/core/calls/apiClient', () => ({ send: vi.fn() }))

const lost = new ApiError('network', '')
const mini = { packageName: 'Mini', coins: 1000 }
const pack = (_id: string, fields: object = mini) => ({ _id, discountPercent: 0, ...fields }) as DealerPackage

/** What the service has, and whether it can be asked. */
let service: {
  packages: DealerPackage[]
  sellers?: DealerSeller[]
  contactInfo?: ContactMethods
  isReached: boolean
}
/** What the next change meets. */
let failure: ApiError | null
let keys: unknown[]

beforeEach(() => {
  service = { packages: [], isReached: true }
  failure = lost
  keys = []
  vi.mocked(send).mockImplementation(async ({ headers, method }: ApiRequest) => {
    if (method !== 'get') keys.push(headers?.['Idempotency-Key'])
    const trouble = method === 'get' ? !service.isReached && lost : failure
    if (trouble) throw trouble
    return service
  })
})

test.each<[string, DealerPackage | null, DealerPackage[], Partial<typeof service>, boolean]>([
  ['a new one that is there', null, [pack('a')], { packages: [pack('a'), pack('b')] }, true],
  ['only an equal one from before', null, [pack('a')], { packages: [pack('a')] }, false],
  ['a changed one', pack('a', { coins: 5 }), [], { packages: [pack('a')] }, true],
  ['one that has stayed as it was', pack('a', { coins: 5 }), [], { packages: [pack('a', { coins: 5 })] }, false],
  ['nobody to ask', null, [], { packages: [pack('b')], isReached: false }, false],
])('a lost answer about a package: %s', async (_name, changed, known, found, isStored) => {
  Object.assign(service, found)
  const storing = storePackage(changed, mini, known)
  if (isStored) await expect(storing).resolves.toBeUndefined()
  else await expect(storing).rejects.toBe(lost)
})

test('a lost answer about a seller: the list tells, also of a new limit', async () => {
  const ayse = { user: { _id: 'ayse', playerId: '1000001' }, dailyLimit: 500 }
  service.sellers = [ayse]
  await expect(storeSeller(null, ' 1000001', 500)).resolves.toBeUndefined()
  await expect(storeSeller(null, '1000002', 500)).rejects.toBe(lost)
  await expect(storeSeller(ayse, '')).rejects.toBe(lost)
  service.sellers = [{ ...ayse, dailyLimit: null }]
  await expect(storeSeller(ayse, '')).resolves.toBeUndefined()
})

test('a refusal stays one, whatever is stored', async () => {
  failure = new ApiError('refused', 'No.', { status: 400 })
  service.packages = [pack('b')]
  await expect(storePackage(null, mini, [])).rejects.toBe(failure)
})
