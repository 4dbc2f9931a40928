import { ownFiles } from '@/platform/storage/ownFiles'
import { spacing } from '../theme'
import { PhotoRow } from './PhotoRow'
import { type PhotoPicking, useAddPhotos } from './useAddPhotos'

type PhotoPicksProps = PhotoPicking & {
  /** Side of a thumbnail. */
  size?: number
  /** How far the page's edges are: the row scrolls up to them. */
  inset?: number
  /** While they are on their way. */
  disabled?: boolean
}

/**
 * Photos that will go out with something: thumbnails to take away, and a tile that adds more while there is room.
 * Frees what is taken away; the others belong to whoever holds the list.
 */
export function PhotoPicks({ size = 100, inset = spacing.lg, disabled = false, ...picking }: PhotoPicksProps) {
  const { files, max, onChange } = picking
  const { run, busy } = useAddPhotos(picking)

  function remove(index: number) {
    const uri = files[index]?.uri ?? ''
    onChange((now) => now.filter((photo) => photo.uri !== uri))
    ownFiles.release(uri)
  }

  return (
    <PhotoRow
      photos={files}
      size={size}
      inset={inset}
      onRemove={disabled ? undefined : remove}
      onAdd={disabled || files.length >= max ? undefined : run}
      isAdding={busy}
    />
  )
}
