import type { RoleField, RoleValues, WantedRole } from '@protocol/creator'
import type { FieldProblem } from '@protocol/rules/roleForms'
import { useState } from 'react'
import { whileSignedIn } from '@/core/whileSignedIn'
import { uploadFile } from '@/features/wallet/economyApi'
import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pictures/pickMedia'
import { dialog } from '@/ui/sheets/dialog'

export type ApplicationDraft = {
  /** Each time a role is chosen, a new form begins. What belongs to an earlier one never gets into it. */
  id: number
  role: WantedRole
  step: number
  values: RoleValues
  problems: Readonly<Record<string, FieldProblem>>
  /** Pictures as they lie on this phone, by their fields. */
  pictures: Readonly<Record<string, string | undefined>>
  uploading: readonly string[]
  agency?: string
  lacksAgency?: boolean
  /** What kept them from going on when they last tried: a field, else the agency. */
  obstacle?: { field?: string }
  isSent?: boolean
}

let lastId = 0
const newId = () => ++lastId

/** What somebody writes into the form of a role. */
export function useApplication() {
  const [draft, setDraft] = useState<ApplicationDraft | null>(null)
  const change = (id: number, part: (now: ApplicationDraft) => Partial<ApplicationDraft>) =>
    setDraft((now) => (now?.id === id ? { ...now, ...part(now) } : now))

  async function pickFile({ id }: ApplicationDraft, { name }: RoleField) {
    const picking = whileSignedIn(() => pickMedia({ kinds: ['image'], quality: 0.8, maxSide: 2048 }))
    const [file] = await picking.catch(async (error) => {
      await dialog.fail(error, uploadTexts())
      return []
    })
    if (!file) return
    change(id, (now) => ({
      ...withValue(now, name, undefined),
      pictures: { ...now.pictures, [name]: file.uri },
      uploading: [...now.uploading, name],
    }))
    const end = ({ uploading }: ApplicationDraft) => uploading.filter((other) => other !== name)
    try {
      const url = await uploadFile(file)
      change(id, (now) => ({ ...withValue(now, name, url), uploading: end(now) }))
    } catch (error) {
      change(id, (now) => ({ pictures: { ...now.pictures, [name]: undefined }, uploading: end(now) }))
      dialog.fail(error, uploadTexts())
    }
  }

  return {
    draft,
    begin: (role: WantedRole) =>
      setDraft({ id: newId(), role, step: 1, values: {}, problems: {}, pictures: {}, uploading: [] }),
    /** One step, and from the first one out of the form. */
    back: () => setDraft((now) => (now && now.step > 1 ? { ...now, step: now.step - 1 } : null)),
    change,
    setValue: ({ id }: ApplicationDraft, name: string, value: RoleValues[string]) =>
      change(id, (now) => withValue(now, name, value)),
    pickFile,
  }
}

export type ApplicationState = ReturnType<typeof useApplication>

/** Whoever answers no longer reads what was wrong. */
function withValue({ values, problems }: ApplicationDraft, name: string, value: RoleValues[string]) {
  const { [name]: _solved, ...others } = problems
  return { values: { ...values, [name]: value }, problems: others }
}

const uploadTexts = () => ({
  title: i18n.t('screens:creator.uploadFailed'),
  icon: 'cloud-upload-outline' as const,
  fallback: i18n.t('screens:creator.couldNotUploadFile'),
})
