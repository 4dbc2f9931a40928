import type { Party } from '@protocol/parties'
import { isRecord } from '@/core/records'

export const isParty = (value: unknown): value is Party => isRecord(value) && Boolean(value.id)
