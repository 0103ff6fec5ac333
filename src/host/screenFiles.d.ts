declare module 'virtual:screen-files' {
  /** A loader for each route, in the order of `routes`; null where the route has no file. */
  const loaders: ((() => Promise<{ default: import('vue').Component }>) | null)[]
  export default loaders
}
