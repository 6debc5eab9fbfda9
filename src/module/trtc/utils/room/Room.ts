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

const standIn: string = import.meta.env.VITE_CALL_STAND_IN

/** The vendor's room. A browser takes the sandbox's, which is no part of any build. */
export async function loadRoom(): Promise<OpenRoom> {
  if (standIn && !isNative) return (await import(/* @vite-ignore */ new URL(standIn, location.href).href)).openRoom
  return (await import('./sdk')).openSdkRoom
}
