import type { OwnFiles } from './ownFiles.types'

export const ownFiles: OwnFiles = { outliveApp: false, release: (uri) => URL.revokeObjectURL(uri) }
