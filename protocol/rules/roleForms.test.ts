/*
 * Puts one field at a time, with one answer, through `brokenFields` and compares the key of the
 * problem it finds. Undefined means that the answer will do, or that none is asked for.
 */
import { expect, test } from 'vitest'
import type { RoleField, RoleValues } from '../creator'
import { brokenFields } from './roleForms'

const required = (type: string, more: Partial<RoleField> = {}) => ({ name: 'it', type, required: true, ...more })
const choice = { options: [{ value: 'a' }] }
const longEnough = { validation: { minLength: 10 } }

// The length is checked before anything else: a missing answer counts as 0 characters, and 0 < 10
// gives "minCharsRequired" instead of "fieldRequired". The country passes as answerable without
// options because its label matches, so its missing answer is reported.
test.each<[string, RoleField, value: RoleValues[string], problem: string | undefined]>([
  ['a text', required('text'), 'Can', undefined],
  ['blanks', required('text'), '   ', 'fieldRequired'],
  ['nothing', required('dropdown', choice), undefined, 'fieldRequired'],
  ['too short', required('textarea', longEnough), 'short', 'minCharsRequired'],
  ['nothing where a length counts', required('textarea', longEnough), undefined, 'minCharsRequired'],
  ['no box ticked', required('checkbox', choice), [], 'fieldRequired'],
  ['a ticked box', required('checkbox', choice), ['a'], undefined],
  ['no file', required('file'), undefined, 'pleaseUpload'],
  ['what nobody has to answer', { name: 'it', type: 'text' }, undefined, undefined],
  ['what nobody can see', required('text', { isVisible: false }), undefined, undefined],
  ['nothing to choose from', required('radio', { options: null }), undefined, undefined],
  ['a country, which needs no options', required('dropdown', { label: 'Country' }), undefined, 'fieldRequired'],
  ['a type from the future', required('hologram'), undefined, undefined],
])('%s', (_case, field, value, problem) => expect(brokenFields([field], { it: value }).it?.key).toBe(problem))
