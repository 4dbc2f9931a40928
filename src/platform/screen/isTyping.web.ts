/** A switch is an input too, and keeps the focus after each press. */
const FIELDS = 'input:not([type=checkbox]), textarea, [contenteditable=true]'

export const isTyping = (): boolean => document.activeElement?.matches(FIELDS) ?? false

export const onTypingEnd = (run: () => void): void => document.addEventListener('focusout', run)

/** Where there is a mouse, no keyboard covers what the return key has brought. */
export const staysInField = (): boolean => matchMedia('(pointer: fine)').matches
