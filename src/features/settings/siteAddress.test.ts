import { expect, test } from 'vitest'
import { isForOtherApps, siteAddress } from './siteAddress'

test.each([
  ['HTTPS://yuvo.example/a?b=1#c', 'https://yuvo.example/a?b=1#c'],
  ['http://localhost:8080', 'http://localhost:8080/'],
  ['javascript:alert(1)//https://', null],
  [' javascript:alert(1)', null],
  ['data:text/html,hello', null],
  ['yuvo.example', null],
  ['https://', null],
  [undefined, null],
])('%s opens %s', (text, address) => expect(siteAddress(text)).toBe(address))

test.each([
  ['mailto:help@yuvo.example', true],
  ['tel:+905550000002', true],
  ['whatsapp://chat?code=abc', true],
  ['market://details?id=com.yuvolive.app', true],
  ['https://play.google.com/store/apps/details?id=com.yuvolive.app', true],
  ['https://play.google.com.other.example/store/', false],
  ['https://yuvo.example/?mail=mailto:help@yuvo.example', false],
  ['intent://yuvo.example#Intent;end', false],
])('%s is for another app: %s', (address, isTheirs) => expect(isForOtherApps(address)).toBe(isTheirs))
