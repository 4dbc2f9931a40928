import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { useAction } from '@/ui/useAction'
import { uploadFamilyEmblem } from '../familyApi'
import { failEmblem, pickEmblem } from './pickEmblem'

/** `address`: where it lies once it has arrived. */
type NewEmblem = { picture: string; address?: string }

/** The emblem of a family that isn't there yet. It leaves as soon as it is chosen. */
export function useNewEmblem() {
  const navigation = useNavigation()
  const [emblem, setEmblem] = useState<NewEmblem | null>(null)

  const fail = (error: unknown) => {
    setEmblem(null)
    // Whoever has left the form misses no emblem.
    return navigation.isFocused() && failEmblem(error)
  }

  const { run, busy } = useAction<PickedFile, string>({
    apply({ uri }) {
      setEmblem((before) => ({ ...before, picture: uri }))
      return undefined
    },
    send: uploadFamilyEmblem,
    done: (address, { uri }) => setEmblem({ picture: uri, address }),
    failed: fail,
  })

  const picture = emblem?.picture
  useEffect(() => () => void (picture && ownFiles.release(picture)), [picture])

  async function choose() {
    const file = await pickEmblem(fail)
    if (file) await run(file)
  }

  return { emblem, isUploading: busy, choose }
}
