/** A request to a local service, read the same way whatever form it came in. */
export interface Call {
  method: string
  /** What follows the service's name in the address. */
  path: string
  /** The fields of query and body, as texts. */
  fields: Record<string, string>
  files: Record<string, File>
  headers: Headers
  /** Where the local services live, for the addresses of pictures and files: "http://host/local". */
  base: string
}
