/** Phones know by themselves what a key does. */
export function followKeys(): void {}
