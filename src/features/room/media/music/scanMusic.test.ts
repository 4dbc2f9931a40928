import { expect, test } from 'vitest'
import type { DeviceAudioFile } from '@/platform/music/musicStream.types'
import { toItems } from './scanMusic'

test.each<[string, DeviceAudioFile[], object[]]>([
  ['a title of its own', [{ path: '/a/x.mp3', title: 'Ay' }], [{ title: 'Ay', fileName: 'x.mp3' }]],
  ['without a title', [{ path: '/a/1', fileName: 'live.set.mp3', title: '' }], [{ title: 'live.set' }]],
  ['with nothing but a path', [{ path: '/a/song.OGG' }], [{ title: 'song', mimeType: 'audio/ogg', fileSize: 0 }]],
  ['a name that is only an ending', [{ path: '/a/.mp3' }], [{ title: '.mp3' }]],
  ['half seconds', [{ path: '/a/b', durationMs: 1500 }], [{ title: 'b', duration: 2, mimeType: 'audio/mpeg' }]],
  ['no path', [{ path: '', title: 'Lost' }], []],
  [
    'by title, and each path once',
    [
      { path: '/b', title: 'b' },
      { path: '/a', title: 'Á' },
      { path: '/b', title: 'again' },
    ],
    [{ title: 'Á' }, { title: 'b' }],
  ],
])('%s', (_name, files, items) => expect(toItems(files)).toMatchObject(items))
