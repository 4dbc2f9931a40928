/** Address of a picture that ships with the app, by its path: "assets/images/logo.png". '' when there is none. */
export function bundledAssetUri(_path: string): string {
  return ''
}
