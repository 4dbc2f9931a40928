import { useEffect, useState } from 'react'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { useChatMessages } from '../talk/useChatMessages'

export const MAX_IMAGES = 5
/** Five photos of a new phone weigh 25 MB. Drawn anew, they also leave behind where they were taken. */
const MAX_SIDE = 2048

export const pickPhotos = (max: number): Promise<PickedFile[]> =>
  pickMedia({ kinds: ['image'], max, quality: 0.8, maxSide: MAX_SIDE })

type Chat = Pick<ReturnType<typeof useChatMessages>, 'sendMedia'>

/** Photos that go out with the next message. */
export function useChatImages({ sendMedia }: Chat) {
  const [selection] = useState(createSelection)
  const selectedImages = useStoreValue(selection.images)
  const [uploadingImages, setUploading] = useState(false)
  const [isPicking, setPicking] = useState(false)
  useEffect(() => selection.open(), [selection])

  return {
    selectedImages,
    uploadingImages,
    /** They take a moment to be ready. What is sent meanwhile would leave without them. */
    isPicking,
    async pickImages(): Promise<void> {
      const max = MAX_IMAGES - selectedImages.length
      if (max <= 0 || isPicking) return
      setPicking(true)
      selection.add(await pickPhotos(max).catch(() => []))
      setPicking(false)
    },
    removeSelectedImage: selection.remove,
    /** False when they can't leave yet: the caption stays in its field. */
    sendImages(caption: string): boolean {
      if (selectedImages.length === 0 || uploadingImages || isPicking) return false
      setUploading(true)
      const drafts = selection.take().map((file) => ({ file }))
      sendMedia('image', drafts, caption).finally(() => setUploading(false))
      return true
    },
  }
}

/** What is picked and not sent. On a phone each photo lies in its storage until somebody frees it. */
function createSelection() {
  const images = createValueStore<readonly PickedFile[]>([])
  let isOpen = false

  function keep(kept: readonly PickedFile[], others: readonly PickedFile[]): void {
    images.set(kept)
    for (const { uri } of others) ownFiles.release(uri)
  }

  return {
    images,
    /** Until the function it gets is called: what is picked later comes too late. */
    open(): () => void {
      isOpen = true
      return () => {
        isOpen = false
        keep([], images.get())
      }
    },
    add(picked: readonly PickedFile[]): void {
      const all = [...images.get(), ...picked]
      const room = isOpen ? MAX_IMAGES : 0
      keep(all.slice(0, room), all.slice(room))
    },
    remove(index: number): void {
      keep(images.get().toSpliced(index, 1), images.get().slice(index, index + 1))
    },
    take(): readonly PickedFile[] {
      const taken = images.get()
      images.set([])
      return taken
    },
  }
}
