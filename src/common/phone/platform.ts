/*
 * Asks Capacitor once, at load, where the app is running.
 */
import { Capacitor } from '@capacitor/core'

export const isNative = Capacitor.isNativePlatform()
export const platform = Capacitor.getPlatform() as 'android' | 'ios' | 'web'
