/** Phones read and write every text by its letters. */
export function nameLanguage(_language: string): void {}
