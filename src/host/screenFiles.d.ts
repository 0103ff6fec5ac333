declare module 'virtual:screen-files' {
  /** A loader for each route, in the order of `routes`. */
  const loaders: (() => Promise<{ default: import('vue').Component }>)[]
  export default loaders
}
