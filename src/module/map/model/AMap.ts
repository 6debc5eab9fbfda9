/** Longitude and latitude, in GCJ-02. */
export type Point = [longitude: number, latitude: number]

// What the app uses of the vendor's script.

export interface AMap {
  Map: new (container: HTMLElement, options: { zoom: number; center?: Point }) => VendorMap
  Marker: new (options: { position: Point; content: HTMLElement; anchor: string; zIndex: number }) => object
  Circle: new (options: { center: Point; radius: number; [style: string]: unknown }) => object
}

export interface VendorMap {
  /**
   * `useMap` counts the map as shown only after this event.
   */
  on(event: 'complete', listener: () => void): void
  getBounds(): { contains(point: Point): boolean }
  setCenter(center: Point, atOnce: boolean): void
  add(overlays: object[]): void
  remove(overlays: object[]): void
  destroy(): void
}

declare global {
  interface Window {
    /**
     * Unset until the vendor's script has run, hence the check in `loadAMap`.
     */
    AMap?: AMap
    _AMapSecurityConfig?: { securityJsCode: string }
    /**
     * The script calls this by its name, which `loadAMap` passes as the `callback` parameter.
     */
    onAMapLoaded?: () => void
  }
}
