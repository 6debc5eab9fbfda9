/** One that was uploaded. Its picture is shown from memory: fetched from its address, the web view would keep it. */
export interface Paper {
  address: string
  picture: File
}

/** What a merchant fills in. */
export interface Claim {
  name: string
  phone: string
  bank: string
  account: string
  licence?: Paper
  front?: Paper
  back?: Paper
  agrees: boolean
}
