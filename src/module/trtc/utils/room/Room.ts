import { isNative } from '@/common/phone/platform'

export interface Ticket {
  sdkAppId: number
  roomId: number
  userId: string
  userSig: string
}

export interface RoomEvents {
  joined(): void
  left(): void
  /** The room has closed, or has put this user out. */
  ended(): void
  picture(whose: 'own' | 'other', track: MediaStreamTrack | undefined): void
  error(message: string): void
}

/** One visit to a call's room. */
export interface Room {
  enter(ticket: Ticket): Promise<void>
  startMicrophone(): Promise<void>
  startCamera(): Promise<void>
  /** Of the other side's sound. */
  silence(isSilent: boolean): void
  routeSound(toLoudspeaker: boolean): void
  /** At any moment: what is still starting is stopped as well, and no event follows. */
  leave(): void
}

export type OpenRoom = (on: RoomEvents) => Room

/** A build without the stand-in's address has none of its code. */
export async function loadRoom(): Promise<OpenRoom> {
  if (import.meta.env.VITE_CALL_STAND_IN && !isNative) return (await import('./standIn')).openStandIn
  return (await import('./sdk')).openSdkRoom
}
