import type { GuardianConfig, GuardianRelation, GuardianToken } from '@protocol/guardians'

/** What somebody has tapped. Until then the first type and its first token are chosen. */
export type TokenPick = { type?: number; token?: number }

/** `giftId`: its place among all tokens, from 0 on. */
export type OfferedToken = GuardianToken & { giftId: number }

export type TokenChoice = {
  types: readonly number[]
  type: number | undefined
  /** Of the chosen type. */
  tokens: readonly OfferedToken[]
  chosen: OfferedToken | undefined
  /** The two are this to each other already: a token makes it last longer. */
  active: GuardianRelation | undefined
}

/** What there is to buy, as long as `pick` is on offer. `fixedType`: nothing but tokens of this type. */
export function tokenChoice(
  gifts: GuardianConfig['gifts'],
  relations: readonly GuardianRelation[],
  pick: TokenPick,
  fixedType?: number,
): TokenChoice {
  const all = (gifts ?? []).flatMap((gift, giftId) =>
    gift ? { ...gift, relateType: Number(gift.relateType), giftId } : [],
  )
  const onSale = all.map((token) => token.relateType)
  const types = [...new Set(onSale)].filter((type) => fixedType === undefined || type === fixedType)
  const type = types.find((each) => each === pick.type) ?? types[0]
  const tokens = all.filter((token) => token.relateType === type)
  return {
    types,
    type,
    tokens,
    chosen: tokens.find(({ giftId }) => giftId === pick.token) ?? tokens[0],
    active: relations.find((each) => each.relateType === type && each.status === 'active'),
  }
}
