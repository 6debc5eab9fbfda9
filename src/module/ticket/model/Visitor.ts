/** One row of the form. It is always a copy, so that typing never changes a saved traveller or another row. */
export interface Visitor {
  name: string
  phone: string
  certNo?: string
}
