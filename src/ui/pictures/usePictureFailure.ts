import { useEffect, useState } from 'react'
import { untilConnected } from '@/core/connection/untilConnected'

/** After that, dead addresses stay quiet. */
const MAX_RELOADS = 3

/** Whether a picture has failed: until the line is back. Then it loads anew, with `reloads` as its `key`. */
export function usePictureFailure() {
  const [hasFailed, setHasFailed] = useState(false)
  const [reloads, setReloads] = useState(0)

  useEffect(() => {
    if (!hasFailed || reloads === MAX_RELOADS) return
    const connected = untilConnected()
    const reload = () => {
      setHasFailed(false)
      setReloads(reloads + 1)
    }
    connected.addEventListener('abort', reload)
    return () => connected.removeEventListener('abort', reload)
  }, [hasFailed, reloads])

  return { hasFailed, reloads, fail: () => setHasFailed(true) }
}
