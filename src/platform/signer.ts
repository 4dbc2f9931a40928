import { NativeModules } from 'react-native'
import type { RequestSigner } from './signer.types'

export const signer: RequestSigner = NativeModules.RequestSigner
