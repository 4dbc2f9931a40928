import type { SessionUser } from '@protocol/auth'
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { resetTo } from '@/core/navigation'
import { useText } from '@/i18n/useText'
import { KeyboardArea, useIosKeyboardPad } from '@/platform/keyboard'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/dialog'
import { FormField } from '@/ui/FormField'
import { FrescoImage } from '@/ui/FrescoImage'
import { GradientBox } from '@/ui/GradientBox'
import { GradientText } from '@/ui/GradientText'
import { gradients, palette, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { signIn } from './signIn'

type Credentials = { name: string; password: string }

export function LoginScreen() {
  const t = useText('auth')
  const insets = useSafeAreaInsets()
  const keyboard = useIosKeyboardPad()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')

  const { run, busy } = useAction({
    send: ({ name, password }: Credentials) => signIn(name, password),
    done: openFirstPage,
    failed: (error) => dialog.fail(error, { title: t('errors.loginFailed') }),
  })

  function submit() {
    if (email.trim() && password) return run({ name: email, password })
    return dialog.tell({
      title: t('errors.missingFieldsTitle'),
      message: t('errors.missingFieldsMessage'),
      tone: 'warning',
    })
  }

  return (
    <GradientBox colors={gradients.bgGlow} style={styles.page}>
      <KeyboardArea style={[styles.page, { paddingTop: insets.top, paddingBottom: Math.max(insets.bottom, keyboard) }]}>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <View style={styles.brand}>
            <FrescoImage source={require('../../../assets/logo.png')} resizeMode="contain" style={styles.logo} />
            <GradientText colors={[palette.cyan.light, palette.magenta.base]} style={styles.name}>
              {t('common:brand.appName')}
            </GradientText>
            <Text style={styles.tagline}>{t('components:splash.tagline')}</Text>
          </View>
          <FormField kind="email" placeholder={t('login.email')} value={email} onChange={setEmail} />
          <FormField
            kind="secret"
            placeholder={t('login.password')}
            value={password}
            onChange={setPassword}
            onSubmit={submit}
          />
          <Button label={t('login.title')} busy={busy} onPress={submit} />
          {process.env.EXPO_PUBLIC_DEV === '1' && <SamplePeople busy={busy} onPick={run} />}
        </ScrollView>
      </KeyboardArea>
    </GradientBox>
  )
}

function openFirstPage(user: SessionUser) {
  resetTo(user.location ? 'MainTabs' : 'CompleteProfile')
}

/** People of the development server. No other build holds them. */
function SamplePeople({ busy, onPick }: { busy: boolean; onPick: (credentials: Credentials) => void }) {
  return (
    <View style={styles.people}>
      <Text style={styles.tagline}>Sample people</Text>
      <View style={styles.row}>
        {['Ayse', 'Can', 'Yeni'].map((name) => (
          <View key={name} style={styles.person}>
            <Button
              kind="outline"
              label={name}
              disabled={busy}
              onPress={() => onPick({ name: `${name.toLowerCase()}@example.com`, password: 'Yuvo1234' })}
            />
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 440,
    padding: spacing.xxl,
    gap: spacing.lg,
  },
  brand: { alignItems: 'center', marginBottom: spacing.lg },
  logo: { width: 160, height: 160 },
  name: { ...typography.display1, textAlign: 'center' },
  tagline: { ...typography.body, color: palette.cyan.edge, textAlign: 'center' },
  people: { marginTop: spacing.xxl, gap: spacing.md },
  row: { flexDirection: 'row', gap: spacing.sm },
  person: { flex: 1 },
})
