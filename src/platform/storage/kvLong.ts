import { Directory, File, Paths } from 'expo-file-system'
import type { Kv } from './kv.types'

// Not the cache folder: the phone empties that when it likes, and the server was told what is held here.
const folder = new Directory(Paths.document, 'long_texts')

/** Keys hold signs that file names can't. */
const nameOf = (key: string) => key.replace(/\W/g, (sign) => `-${sign.charCodeAt(0).toString(16).padStart(4, '0')}`)
const fileOf = (key: string) => new File(folder, nameOf(key))

/** Long texts, a file each. */
export const kvLong: Kv = {
  async get(key) {
    const file = fileOf(key)
    return file.exists ? file.text() : null
  },

  async set(pairs) {
    folder.create({ intermediates: true, idempotent: true })
    for (const [key, text] of Object.entries(pairs)) {
      // Whoever ends the app in the middle leaves the old text whole.
      const draft = new File(folder, `${nameOf(key)}.new`)
      draft.create({ overwrite: true })
      draft.write(text)
      await draft.move(fileOf(key), { overwrite: true })
    }
  },

  async remove(...keys) {
    for (const file of keys.map(fileOf)) if (file.exists) file.delete()
  },

  async removeAll(start) {
    const files = folder.exists ? folder.list() : []
    for (const file of files) if (file.name.startsWith(nameOf(start))) file.delete()
  },
}
