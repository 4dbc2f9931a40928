import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'

export type FamilyText = { name: string; announcement: string }

type FamilyFieldsProps = FamilyText & {
  disabled?: boolean
  onChange: (change: Partial<FamilyText>) => void
}

const NAME_MAX = 12
const ANNOUNCEMENT_MAX = 100

/** What a family says of itself: when it is founded, and later. */
export function FamilyFields({ name, announcement, disabled, onChange }: FamilyFieldsProps) {
  const t = useText('screens')
  return (
    <>
      <FormField
        kind="username"
        label={t('family.create.nameLabel')}
        placeholder={t('family.create.namePlaceholder')}
        value={name}
        max={NAME_MAX}
        disabled={disabled}
        onChange={(text) => onChange({ name: text })}
      />
      <FormField
        kind="lines"
        label={t('family.create.announcementLabel')}
        placeholder={t('family.create.announcementPlaceholder')}
        value={announcement}
        max={ANNOUNCEMENT_MAX}
        disabled={disabled}
        onChange={(text) => onChange({ announcement: text })}
      />
    </>
  )
}
