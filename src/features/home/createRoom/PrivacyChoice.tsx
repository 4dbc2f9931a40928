import { useText } from '@/i18n/useText'
import { RadioTiles } from '@/ui/forms/RadioTiles'

type PrivacyChoiceProps = { isPublic: boolean; onChange: (isPublic: boolean) => void }

export function PrivacyChoice({ isPublic, onChange }: PrivacyChoiceProps) {
  const t = useText('liveRoom')
  return (
    <RadioTiles
      label={t('room.privacy')}
      items={[
        { value: true, label: t('room.createPublic'), icon: 'globe-outline' },
        { value: false, label: t('room.createPrivate'), icon: 'lock-closed-outline' },
      ]}
      value={isPublic}
      onChange={onChange}
    />
  )
}
