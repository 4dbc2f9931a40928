import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { i18n } from '@/i18n/i18n'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { colors, radius } from '@/ui/theme'
import { NetworkNotice } from './NetworkNotice'

/** Only iPhones show this one: other systems have a notice of their own. */
export function Gallery() {
  const [text, setText] = useState('')
  return (
    <Example name="The iPhone's notice, 110 points above the bottom of the page">
      <View style={styles.page}>
        <NetworkNotice text={text} onEnd={() => setText('')} />
      </View>
      <Button kind="quiet" label="Offline" onPress={() => setText(i18n.t('network.noInternet'))} />
      <Button kind="quiet" label="Online again" onPress={() => setText(i18n.t('network.backOnline'))} />
    </Example>
  )
}

const styles = StyleSheet.create({
  page: { height: 200, borderRadius: radius.lg, backgroundColor: colors.surfaceHigh },
})
