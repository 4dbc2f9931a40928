import { ApiError } from '@protocol/apiError'
import { expect, test } from 'vitest'
import { stillThere } from './stillThere'

test.each([
  ['nothing went wrong', null, 'dealer'],
  ['the service says that it has gone', new ApiError('refused', '', { status: 404 }), undefined],
  ['a proxy knows no such address', new ApiError('network', '', { status: 404 }), 'dealer'],
  ['something else is refused', new ApiError('refused', '', { status: 403 }), 'dealer'],
])('%s', (_name, error, shown) => expect(stillThere({ data: 'dealer', error })).toBe(shown))
