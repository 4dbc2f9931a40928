/// <reference types="node" />
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const read = (file: string) => readFileSync(file, 'utf8')
const sources = readdirSync('src', { encoding: 'utf8', recursive: true })
  .filter((file) => /\.tsx?$/.test(file) && !/\.(web|test)\./.test(file))
  .map((file) => ({ file, text: read(`src/${file}`) }))
const count = (text: string, part: RegExp) => text.match(part)?.length ?? 0

/** What stands between the name of a worklet and its first line. */
const headsOfWorklets = (text: string) =>
  text
    .split("'worklet'")
    .slice(0, -1)
    .map((before) => before.split(/\b(?:const|function) /).at(-1) ?? '')

test.each<[string, (text: string) => boolean]>([
  [
    'iPhones draw no text shadow without an offset',
    (text) => count(text, /textShadowRadius/g) > count(text, /textShadowOffset/g),
  ],
  [
    // They are looked up before the worklet has unpacked what it took along.
    'default arguments of worklets name nothing outside',
    (text) => headsOfWorklets(text).some((head) => /\(.* = (?!true|false)[a-z]/is.test(head)),
  ],
])('%s', (_rule, isBroken) => {
  expect(sources.filter(({ text }) => isBroken(text)).map(({ file }) => file)).toEqual([])
})

test('iPhones, which slant no letters themselves, have slanted ones', () => {
  const isSlanted = sources.some(({ text }) => text.includes("fontStyle: 'italic'"))
  const [, { ios }] = JSON.parse(read('app.json')).expo.plugins.find(([name]: [string]) => name === 'expo-font')
  expect(ios.fonts.some((face: string) => face.includes('Italic'))).toBe(isSlanted)
})
