/** Only the bundler knows which pictures there are: in unit tests every path stands for itself. */
export const bundledAssetUri = (path: string): string => path
