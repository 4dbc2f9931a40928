/** Phones carry the font inside the app. */
export function loadFonts(): void {}
