import { expect, test } from 'vitest'
import type { PlaylistTrack } from './playlist'
import { searchTracks } from './searchTracks'

const tracks = ['Monday', 'A day', 'İstanbul'].map((title) => ({ title }) as PlaylistTrack)

test.each([
  ['DAY', ['Monday', 'A day']],
  [' day', ['A day']],
  ['   ', ['Monday', 'A day', 'İstanbul']],
  ['istan', ['İstanbul']],
  ['jazz', []],
])('"%s"', (query, titles) => expect(searchTracks(tracks, query).map(({ title }) => title)).toEqual(titles))
