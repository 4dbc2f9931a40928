import { Example } from './Example'
import { InfoRows } from './lists/InfoRows'
import { Section } from './Section'
import { type PillTone, StatusPill } from './StatusPill'
import { Figures } from './text/Figures'

const tones: PillTone[] = ['success', 'warning', 'error', 'primary', 'muted', 'closed']

export function Gallery() {
  return (
    <>
      <Example name="StatusPill: every tone" row>
        {tones.map((tone) => (
          <StatusPill key={tone} label={tone} tone={tone} />
        ))}
      </Example>
      <Example name="isOutlined" row>
        {tones.map((tone) => (
          <StatusPill key={tone} isOutlined icon="flag" label={tone} tone={tone} />
        ))}
      </Example>
      <Example name="InfoRows">
        <InfoRows
          rows={[
            { icon: 'pricetag-outline', label: 'Category', value: 'Technical' },
            {
              icon: 'card-outline',
              label: 'Last order',
              value: '1,100 coins, paid twice by a card that was refused before',
            },
          ]}
        />
      </Example>
      <Example name="Section with Figures">
        <Section title="This month">
          <Figures
            cells={[
              { mark: '💎', value: '123,456,789', label: 'Total Diamonds' },
              { mark: '📅', value: '24', label: 'Valid Days' },
              { mark: '🎤', value: '123h 59m', label: 'On Mic' },
            ]}
          />
        </Section>
      </Example>
    </>
  )
}
