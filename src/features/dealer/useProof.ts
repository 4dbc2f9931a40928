import { useState } from 'react'
import { whileSignedIn } from '@/core/whileSignedIn'
import { uploadFile } from '@/features/wallet/economyApi'
import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pictures/pickMedia'
import { dialog } from '@/ui/sheets/dialog'

type Proof = { picture: string; url: string; name: string }

const t = i18n.bind('screens')

/** A picture that proves a payment. The one on show is the one that is sent. */
export function useProof() {
  const [proof, setProof] = useState<Proof | null>(null)
  const [onItsWay, setOnItsWay] = useState<string | null>(null)
  const [reference, setReference] = useState('')
  const [notes, setNotes] = useState('')

  async function pick() {
    const picking = whileSignedIn(() => pickMedia({ kinds: ['image'], quality: 0.8, maxSide: 2048 }))
    const [file] = await picking.catch(async (error) => {
      await dialog.fail(error, { fallback: t('creatorHub.coinDealer.bundleTopup.imagePickerError') })
      return []
    })
    if (!file) return
    setOnItsWay(file.uri)
    const name = file.name || `proof_${Date.now()}.jpg`
    await uploadFile(file, 'coin-topup-proofs').then(
      (url) => setProof({ picture: file.uri, url, name }),
      (error) => {
        dialog.fail(error, {
          title: t('creatorHub.coinDealer.bundleTopup.uploadFailed'),
          icon: 'cloud-upload-outline',
          fallback: t('creatorHub.coinDealer.bundleTopup.uploadFailedMessage'),
        })
      },
    )
    setOnItsWay(null)
  }

  return {
    proof,
    /** After a failed upload, the one before it. */
    picture: onItsWay ?? proof?.picture,
    isUploading: onItsWay !== null,
    pick,
    reference,
    setReference,
    notes,
    setNotes,
  }
}

export type ProofState = ReturnType<typeof useProof>
