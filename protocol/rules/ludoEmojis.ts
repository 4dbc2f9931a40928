/** What players can show each other. The server passes nothing else on. */
export const ludoEmojis: readonly string[] = ['😀', '😂', '😎', '😡', '😭', '👍', '👏', '🙏', '🔥', '❤️', '😱', '🤔']
