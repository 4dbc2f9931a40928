import { call } from '@/core/call'

export const getMyFamily = () => call('GET /family/me', {}, undefined, { fallback: 'Aile bilgisi alınamadı' })
