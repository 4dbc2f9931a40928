import type { AccessibilityActionEvent } from 'react-native'

export type SpokenAction = { name: string; label: string; run: () => void }

/** Props of what screen readers take for one thing: they offer by name what others do by holding it, pulling it, or pressing a part of it. */
export const spokenActions = (actions: readonly SpokenAction[]) => ({
  accessibilityActions: actions.map(({ name, label }) => ({ name, label })),
  onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
    actions.find(({ name }) => name === nativeEvent.actionName)?.run(),
})
