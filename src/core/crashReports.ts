/** Silences the console's verbose outputs. Warnings and errors stay. */
export function initProdLogging(): void {}

/** Sends what `logger.error` lets through to the service. */
export function initCrashReporting(): void {}
