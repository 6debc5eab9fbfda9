/** A general list item. */
export interface NameValue {
  name: string
  index?: number
  value?: string
  selected?: boolean
  children?: NameValue[]
}
