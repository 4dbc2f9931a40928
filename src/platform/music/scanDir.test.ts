import { expect, test } from 'vitest'
import { type FolderEntry, scanDir } from './scanDir'

const files = [
  'Music/one.MP3',
  'Music/mp3',
  'Music/.hidden.flac',
  'Music/cover.jpg',
  'Music/.cache/secret.mp3',
  'Music/a/b/c/deep.ogg',
  'Music/a/b/c/d/too-deep.ogg',
  'Music/locked/lost.wav',
]

async function list(folder: string): Promise<FolderEntry[]> {
  if (folder.endsWith('locked')) throw new Error('No access')
  const inside = files.filter((file) => file.startsWith(`${folder}/`)).map((file) => file.slice(folder.length + 1))
  return [...new Set(inside.map((rest) => rest.split('/')[0] ?? ''))].map((name) => ({
    name,
    uri: `${folder}/${name}`,
    isFolder: !inside.includes(name),
  }))
}

test('finds songs down to the third level, and none in hidden or locked folders', async () => {
  const found = await scanDir(list, 'Music')
  expect(found.map(({ uri }) => uri)).toEqual([
    'Music/one.MP3',
    'Music/mp3',
    'Music/.hidden.flac',
    'Music/a/b/c/deep.ogg',
  ])
})
