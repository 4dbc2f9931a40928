import { Button } from './Button'
import { Example } from './Example'
import { gradients } from './theme'

const kinds = ['main', 'quiet', 'outline', 'danger', 'dangerOutline'] as const
const press = () => {}

export function Gallery() {
  return (
    <>
      {kinds.map((kind) => (
        <Example key={kind} name={`kind: ${kind}`} row>
          <Button kind={kind} label="Follow" onPress={press} />
          <Button kind={kind} icon="gift-outline" label="Send a gift" onPress={press} />
          <Button kind={kind} busy label="Busy" onPress={press} />
          <Button kind={kind} disabled label="Disabled" onPress={press} />
        </Example>
      ))}
      <Example name="colors: text stays readable on each">
        <Button colors={gradients.gold} icon="diamond-outline" label="Become a VIP" onPress={press} />
        <Button colors={gradients.cyan} label="Recharge" onPress={press} />
        <Button colors={gradients.magentaDeep} label="Propose" onPress={press} />
      </Example>
      <Example name="A long label">
        <Button
          icon="mail-outline"
          label="Yayıncı başvurunuzu göndermek için telefon numaranızı doğrulayın"
          onPress={press}
        />
      </Example>
    </>
  )
}
