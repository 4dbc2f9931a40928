import type { RoleField, RoleValues } from '@protocol/creator'
import { canBeAnswered, isCountry } from '@protocol/rules/roleForms'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { dateText, dayKey } from '@/core/times'
import { useText } from '@/i18n/useText'
import { countryFacts } from '@/ui/forms/countryByCode'
import { FormField, type FormFieldProps } from '@/ui/forms/FormField'
import { pickCountry, popularCountries } from '@/ui/forms/pickCountry'
import { pickDate } from '@/ui/forms/pickDate'
import { RadioRow } from '@/ui/forms/RadioRow'
import { useCountryNames } from '@/ui/forms/useCountryNames'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { dialog } from '@/ui/sheets/dialog'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useComeIntoView } from './useComeIntoView'

type Value = RoleValues[string]

type FormInputProps = {
  field: RoleField
  value: Value
  onChange: (value: Value) => void
  onFilePick: () => void
  uploading: boolean
  /** The picked file, as it lies on this phone. */
  picture?: string
  error?: string
  /** Given when this field keeps people from going on. */
  obstacle?: object
}

/** One field of a form that the server has made up. What nobody here knows draws nothing. */
export function FormInput(props: FormInputProps) {
  const { field, value } = props
  const { name, label = '', type = '', helpText } = field
  const view = useComeIntoView(props.obstacle)
  const Input = isCountry(field) ? CountryInput : inputs[type]
  if (!Input || !canBeAnswered(field)) return null
  return (
    <View ref={view} style={styles.field}>
      <Text style={styles.label}>
        {label || name}
        {field.required && <Text style={styles.star}> *</Text>}
      </Text>
      <Input {...props} text={typeof value === 'string' ? value : ''} />
      {helpText ? <Text style={styles.help}>{helpText}</Text> : null}
      {props.error && (type === 'file' || type === 'radio' || type === 'checkbox') ? (
        <SpokenText text={props.error} style={styles.error} />
      ) : null}
    </View>
  )
}

type InputProps = FormInputProps & { text: string }

/** Some servers send no list, or things that are no options. */
const optionsOf = ({ options }: RoleField) =>
  recordsIn(options).map(({ value, label }) => ({ key: String(value), label: String(label ?? value) }))

const typed =
  (kind: FormFieldProps['kind']) =>
  ({ field, text, error, onChange }: InputProps) => (
    <FormField
      kind={kind}
      placeholder={field.placeholder || field.label}
      max={field.validation?.maxLength}
      value={text}
      error={error}
      onChange={onChange}
    />
  )

function DateInput({ field, text, error, onChange }: InputProps) {
  const t = useText('screens')
  const pick = async () => {
    const date = await pickDate({
      title: field.label,
      value: text ? new Date(`${text}T12:00`) : undefined,
      max: new Date(),
    })
    if (date) onChange(dayKey(date))
  }
  return (
    <FormField
      left={<Icon name="calendar-outline" size={18} color={colors.textMuted} />}
      placeholder={field.placeholder || t('creator.selectDate')}
      value={dateText(text, 'dd/MM/yyyy') || text}
      error={error}
      onPress={pick}
    />
  )
}

/** Its value is the English name, as the service stores it. */
function CountryInput({ field, text, error, onChange }: InputProps) {
  const t = useText('screens')
  const nameOf = useCountryNames()
  const pick = async () => {
    const country = await pickCountry({ first: popularCountries, value: text })
    if (country) onChange(country.englishName)
  }
  const known = countryFacts.find(({ englishName }) => englishName === text)
  return (
    <FormField
      placeholder={field.placeholder || t('creator.selectCountry')}
      value={known ? `${known.flag} ${nameOf(text)} ${known.dialCode}` : text}
      error={error}
      onPress={pick}
    />
  )
}

function DropdownInput({ field, text, error, onChange }: InputProps) {
  const t = useText('screens')
  const options = optionsOf(field)
  const pick = async () => {
    const key = await dialog.choose({ title: field.label ?? '', options })
    if (key !== null) onChange(key)
  }
  return (
    <FormField
      placeholder={field.placeholder || t('creator.select')}
      value={options.find(({ key }) => key === text)?.label ?? ''}
      error={error}
      onPress={pick}
    />
  )
}

const RadioInput = ({ field, text, onChange }: InputProps) => (
  <View role="radiogroup" aria-label={field.label} style={styles.options}>
    {optionsOf(field).map(({ key, label }) => (
      <RadioRow key={key} label={label} isChosen={key === text} onPress={() => onChange(key)} />
    ))}
  </View>
)

function CheckboxInput({ field, value, onChange }: InputProps) {
  const ticked = Array.isArray(value) ? value : []
  const toggle = (key: string) =>
    onChange(ticked.includes(key) ? ticked.filter((one) => one !== key) : [...ticked, key])
  return (
    <View style={styles.options}>
      {optionsOf(field).map(({ key, label }) => (
        <RadioRow key={key} isBox label={label} isChosen={ticked.includes(key)} onPress={() => toggle(key)} />
      ))}
    </View>
  )
}

function FileInput({ field, uploading, picture, error, onFilePick }: InputProps) {
  const t = useText('screens')
  return (
    <Pressable
      role="button"
      aria-busy={uploading}
      disabled={uploading}
      onPress={onFilePick}
      style={({ pressed }) => [styles.file, error && styles.wrong, pressed && styles.pressed]}
    >
      {uploading ? (
        <ActivityIndicator size="small" color={colors.primary} />
      ) : picture ? (
        <FrescoImage source={picture} resizeMode="cover" style={styles.picture} />
      ) : (
        <Icon name="cloud-upload-outline" size={24} color={colors.primary} />
      )}
      <Text style={styles.fileText}>
        {uploading
          ? t('creator.uploading')
          : picture
            ? t('creator.tapToChange')
            : field.placeholder || t('creator.tapToUpload')}
      </Text>
    </Pressable>
  )
}

const inputs: Partial<Record<string, (props: InputProps) => React.ReactNode>> = {
  text: typed('text'),
  email: typed('email'),
  tel: typed('phone'),
  number: typed('decimal'),
  url: typed('username'),
  password: typed('newSecret'),
  textarea: typed('lines'),
  date: DateInput,
  dropdown: DropdownInput,
  radio: RadioInput,
  checkbox: CheckboxInput,
  file: FileInput,
}

const styles = StyleSheet.create({
  field: { gap: spacing.s6 },
  label: { ...typography.caption, color: colors.textSecondary },
  star: { color: colors.primary },
  help: { ...typography.sm, color: colors.textMuted },
  error: { ...typography.caption, color: palette.ruby.light },
  options: { gap: spacing.sm },
  file: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primaryBorder,
    borderRadius: radius.md,
  },
  wrong: { borderColor: colors.error },
  picture: { width: 72, height: 54, borderRadius: radius.sm },
  pressed: { opacity: 0.7 },
  fileText: { ...typography.body, color: colors.textSecondary },
})
