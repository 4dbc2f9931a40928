import { StyleSheet, Text } from 'react-native'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, typography } from '@/ui/theme'

/** What differs between the modes. */
const goals = [
  'Dört taşının dördünü de eve götüren ilk oyuncu kazanır.',
  'Bir taşını eve götüren ilk oyuncu kazanır.',
  'Herkesin bir taşı başlangıç noktasında başlar. Ev yoluna ancak rakip taş yiyen girer; eve giren ilk taş kazandırır.',
]

const rulesOf = (mode: number): string =>
  [
    '6 atan bir taşını çıkarabilir ve bir kez daha atar. Üst üste üç 6 sırayı bitirir.',
    'Rakip taşın üstüne gelirsen taş başlangıcına döner, sen bir kez daha atarsın.',
    'Taşlar eve yalnızca tam sayıyla girer. Eve giren taş bir atış daha kazandırır.',
    'Altın zar: alan oyuncu 6 atmış olur.',
    'Mıknatıs: önü kapalı değilse taş 8 adım ilerler.',
    'Bomba: 8 adım ilerisini vurur. Vurulan rakip taş başlangıcına döner.',
    goals[mode] ?? goals[0],
    'Oyun bitince önce eve giren taşlar sayılır, sonra kalanların ne kadar ilerlediği.',
  ]
    .map((rule, i) => `${i + 1}. ${rule}`)
    .join('\n')

type LudoRulesModalProps = { visible: boolean; mode: number; onClose: () => void }

/** How classic Ludo is played. */
export function LudoRulesModal({ visible, mode, onClose }: LudoRulesModalProps) {
  return (
    <Sheet visible={visible} kind="card" title="Oyun Kuralları" onClose={onClose}>
      <Text style={styles.text}>{rulesOf(mode)}</Text>
    </Sheet>
  )
}

const styles = StyleSheet.create({ text: { ...typography.bodyLg, lineHeight: 26, color: colors.text } })
