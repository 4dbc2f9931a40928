import { ApiError } from '@protocol/apiError'
import type { DefaultPicture, NewAccount, NewEmailAccount, PhoneProof, ProfileChange, SignIn } from '@protocol/auth'
import type { CropRect } from '@protocol/rooms'
import { call } from '@/core/calls/call'
import { refreshEarly } from '@/core/calls/tokenRefresh'
import { unlessDone } from '@/core/calls/unlessDone'
import { type UploadFields, upload } from '@/core/calls/upload'
import { getDeviceId } from '@/core/deviceId'
import { fieldsOf, recordsIn } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

const reads = { reads: true }

/** What the service answers to a sign-in may lack any part of it: `finishSignIn` looks. */
type Answer = Promise<Partial<SignIn> | undefined>

export const login = async (emailOrPhone: string, password: string): Answer =>
  call('POST /auth/login', {}, { emailOrPhone, password, deviceId: await getDeviceId() }, reads)

export const googleLogin = async (idToken: string): Answer =>
  call('POST /auth/google', {}, { idToken, deviceId: await getDeviceId() }, reads)

export const appleLogin = async (identityToken: string, fullName?: string): Answer => {
  const body = { identityToken, fullName, deviceId: await getDeviceId() }
  return call('POST /auth/apple', {}, body, reads)
}

export const register = async (account: Omit<NewEmailAccount, 'deviceId'>): Answer =>
  call('POST /auth/register', {}, { ...account, deviceId: await getDeviceId() })

export const firebasePhoneSignup = async (account: Omit<NewAccount, 'deviceId'>): Answer =>
  call('POST /auth/register', {}, { ...account, deviceId: await getDeviceId() } as NewAccount)

/** A new access token ahead of time, for whoever hands it on. Joins a refresh that is already on its way. */
export async function refreshToken(): Promise<string> {
  const token = await refreshEarly()
  if (!token) throw new ApiError('refused', 'Token refresh failed')
  return token
}

export const getUserProfile = () => call('GET /auth/me')

export const updateUserProfile = (change: ProfileChange) => call('PUT /auth/profile', {}, change)

/** By their category. */
export async function getDefaultProfileImages(): Promise<Record<string, DefaultPicture[]>> {
  const answer = await call('GET /auth/profile/default-images')
  const categories = Object.entries(fieldsOf(answer?.categories))
  return Object.fromEntries(categories.map(([name, pictures]) => [name, recordsIn(pictures) as DefaultPicture[]]))
}

export const setDefaultProfileImage = (imageFilename: string) =>
  call('PUT /auth/profile/picture/default', {}, { imageFilename })

/** Whoever gives a new password is signed in. Where only the answer gets lost, it lets them in itself. */
export const forgotPassword = (phone: string, proof: PhoneProof, newPassword: string): Answer =>
  call('POST /auth/forgot-password', {}, { ...proof, newPassword }).catch((error) =>
    unlessDone(error, () => login(phone, newPassword)),
  )

export const changePassword = (change: { currentPassword: string; newPassword: string; confirmPassword: string }) =>
  call('POST /auth/change-password', {}, change)

export const linkPhone = (proof: PhoneProof) => call('POST /auth/change-phone', {}, proof)

export const linkGoogle = (idToken: string) => call('POST /auth/link-google', {}, { idToken })

export async function uploadCustomProfileImage(file: Pick<PickedFile, 'uri' | 'name' | 'type'>, crop?: CropRect) {
  const cut = crop && { cropX: `${crop.x}`, cropY: `${crop.y}`, cropW: `${crop.w}`, cropH: `${crop.h}` }
  const fields: UploadFields = { ...cut, profileImage: file }
  try {
    return await upload('POST /auth/profile/picture/upload', {}, fields, { timeoutMs: 30_000 })
  } catch (error) {
    throw error instanceof ApiError && !error.message ? new ApiError(error.kind, uploadText(error), error) : error
  }
}

/** For failures that the service has no words for. */
function uploadText({ status, data }: ApiError): string {
  if (typeof data === 'string') return data || i18n.t('uploads.unknownError')
  return status ? i18n.t('uploads.status', { status }) : i18n.t('alerts.failedUploadImage')
}
