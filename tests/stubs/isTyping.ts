/** Tests have no page, and nobody who types. */
export const isTyping = (): boolean => false
export const onTypingEnd = (): void => {}
