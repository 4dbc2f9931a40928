/**
 * Props of a button that something may lie on, such as what closes the menu in front of it. VoiceOver taps the middle of a
 * button that doesn't answer by itself, and would press the menu.
 */
export const pressBehind = (onPress: (() => void) | undefined) => ({ onPress, onAccessibilityTap: onPress })
