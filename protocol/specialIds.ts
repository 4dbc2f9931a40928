/** 0 days: for good. */
export type SpecialIdPrice = { days: number; coins: number }

/** A prefix, and one symbol per digit behind it. Whoever buys it chooses the digits. */
export type SpecialIdPattern = {
  _id: string
  code: string
  label?: string
  prefix?: string
  pattern?: string
  prices?: SpecialIdPrice[]
}

/** A pattern that was given away and waits for its digits. */
export type SpecialIdVoucher = {
  _id: string
  from?: { username?: string }
  patternCode: string
  days: number
  prefix?: string
  pattern?: string
}

/** Without an end it is for good. */
export type SpecialId = { value?: string; expiresAt?: string }

export type SpecialIdRoutes = {
  'GET /special-id/patterns': { data: { patterns?: SpecialIdPattern[] } }
  'POST /special-id/check': {
    body: { value: string; patternCode: string }
    /** `message` is for people. */
    data: { available?: boolean; message?: string }
  }
  /** `balance`: the buyer's coins afterwards. */
  'POST /special-id/purchase': {
    body: { value: string; patternCode: string; days: number }
    data: { value?: string; balance?: number }
  }
  'POST /special-id/gift': {
    body: { patternCode: string; days: number; recipientId: string }
    data: { balance?: number }
  }
  'GET /special-id/vouchers': { data: { vouchers?: SpecialIdVoucher[] } }
  'POST /special-id/vouchers/:id/claim': { body: { value: string }; data: { value?: string } }
  'GET /special-id/me': { data: { specialId?: SpecialId | null } }
}
