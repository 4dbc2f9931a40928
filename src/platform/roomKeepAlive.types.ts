/** They run one after the other, and never fail: a start that ends late is stopped by the stop that came meanwhile. */
export type KeepAliveStep = () => Promise<void>
