import type { RequestSigner } from './signer.types'

export const signer: RequestSigner = undefined
