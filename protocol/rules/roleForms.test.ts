import { expect, test } from 'vitest'
import type { RoleField, RoleValues } from '../creators'
import { brokenFields } from './roleForms'

const required = (type: string, more: Partial<RoleField> = {}) => ({ name: 'it', type, required: true, ...more })
const longEnough = { validation: { minLength: 10 } }

test.each<[string, RoleField, value: RoleValues[string], problem: string | undefined]>([
  ['a text', required('text'), 'Can', undefined],
  ['blanks', required('text'), '   ', 'fieldRequired'],
  ['nothing', required('dropdown'), undefined, 'fieldRequired'],
  ['too short', required('textarea', longEnough), 'short', 'minCharsRequired'],
  ['nothing where a length counts', required('textarea', longEnough), undefined, 'minCharsRequired'],
  ['no box ticked', required('checkbox'), [], 'fieldRequired'],
  ['a ticked box', required('checkbox'), ['a'], undefined],
  ['no file', required('file'), undefined, 'pleaseUpload'],
  ['what nobody has to answer', { name: 'it', type: 'text' }, undefined, undefined],
  ['what nobody can see', required('text', { isVisible: false }), undefined, undefined],
  ['a type from the future', required('hologram'), undefined, undefined],
])('%s', (_case, field, value, problem) => expect(brokenFields([field], { it: value }).it?.key).toBe(problem))
