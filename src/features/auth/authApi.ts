import { call } from '@/core/call'

export const getUserProfile = () => call('GET /auth/me', {}, undefined, { fallback: 'Failed to fetch profile' })
