import { useState } from 'react'
import { pickMedia } from '@/platform/pickMedia'
import type { PickedFile } from '@/platform/pickMedia.types'
import type { useChatMessages } from '../useChatMessages'

export const MAX_IMAGES = 5

type Chat = Pick<ReturnType<typeof useChatMessages>, 'sendMedia'>

/** Photos that go out with the next message. */
export function useChatImages({ sendMedia }: Chat) {
  const [selectedImages, setSelected] = useState<readonly PickedFile[]>([])
  const [uploadingImages, setUploading] = useState(false)

  return {
    selectedImages,
    uploadingImages,
    async pickImages(): Promise<void> {
      const max = MAX_IMAGES - selectedImages.length
      if (max <= 0) return
      const picked = await pickMedia({ kinds: ['image'], max, quality: 0.8, maxSide: 2048 }).catch(() => [])
      setSelected((images) => [...images, ...picked].slice(0, MAX_IMAGES))
    },
    removeSelectedImage: (index: number) => setSelected((images) => images.toSpliced(index, 1)),
    /** True once they have arrived. */
    async sendImages(caption: string): Promise<boolean> {
      if (selectedImages.length === 0 || uploadingImages) return false
      setSelected([])
      setUploading(true)
      const drafts = selectedImages.map((file) => ({ file }))
      const isSent = await sendMedia('image', drafts, caption)
      setUploading(false)
      return isSent
    },
  }
}
