// Runs in the browser as AMap's script, as far as the app uses it (src/module/map/model/AMap.ts). The style lays out all
// that is on the map: `--x` and `--y` are the middle of the view, in metres, and `--pixel` the metres that a pixel spans.
{
  const source = new URL(document.currentScript.src)
  const TOWN = [105.442, 28.885]
  const [NEAREST, FARTHEST] = [1 / 4, 128]

  /** Metres east and south of the region's middle, as in drawRegion.ts. */
  const spotOf = ([longitude, latitude]) => [(longitude - 105.44) * 97_400, (28.88 - latitude) * 111_200]

  function overlay(point, style) {
    const [x, y] = spotOf(point)
    const element = document.createElement('div')
    element.style = `position: absolute; left: calc(50% + (${x} - var(--x)) / var(--pixel) * 1px);
      top: calc(50% + (${y} - var(--y)) / var(--pixel) * 1px); ${style}`
    return { element }
  }

  function Marker({ position, content, anchor, zIndex }) {
    const rise = anchor === 'bottom-center' ? '-100%' : '-50%'
    const marker = overlay(position, `transform: translate(-50%, ${rise}); z-index: ${zIndex}`)
    marker.element.append(content)
    return marker
  }

  function Circle({ center, radius, strokeColor, strokeWeight, strokeOpacity, fillColor, fillOpacity }) {
    const tint = (colour, share) => `color-mix(in srgb, ${colour} ${share * 100}%, transparent)`
    return overlay(
      center,
      `width: calc(${radius * 2}px / var(--pixel)); aspect-ratio: 1; transform: translate(-50%, -50%); border-radius: 50%;
      border: ${strokeWeight}px solid ${tint(strokeColor, strokeOpacity)}; background: ${tint(fillColor, fillOpacity)}`,
    )
  }

  class View {
    element = document.createElement('div')
    fingers = {}

    constructor(container, { zoom, center = TOWN }) {
      // In a layer of its own: a browser that draws by software may else lay it over what stands beneath.
      this.element.style = `position: relative; height: 100%; overflow: hidden; touch-action: none; user-select: none;
        will-change: transform`
      this.look(...spotOf(center), 2 ** (17 - zoom))
      container.append(this.element)
      this.drawing = this.draw()
      this.element.onpointerdown = (event) => (this.fingers[event.pointerId] = event)
      this.element.onpointermove = (event) => this.drag(event)
      this.element.onpointerup = this.element.onpointerleave = (event) => delete this.fingers[event.pointerId]
      this.element.onwheel = (event) => {
        event.preventDefault()
        const at = { x: event.clientX, y: event.clientY, span: 1 }
        this.pull(at, { ...at, span: 2 ** (event.deltaY / -300) })
      }
    }

    async draw() {
      const picture = await (await fetch(new URL('region.svg', source))).text()
      const ground = document.createElement('div')
      ground.attachShadow({ mode: 'closed' }).innerHTML = picture
      this.element.prepend(ground)
    }

    look(x, y, pixel) {
      Object.assign(this, { x, y, pixel })
      for (const [name, value] of Object.entries({ x, y, pixel })) this.element.style.setProperty(`--${name}`, value)
    }

    drag(event) {
      if (!this.fingers[event.pointerId]) return
      const before = this.grip()
      this.fingers[event.pointerId] = event
      this.pull(before, this.grip())
    }

    /** Where the fingers hold the map, and how far apart they are. */
    grip() {
      const [one, other = one] = Object.values(this.fingers)
      const [x, y] = [(one.clientX + other.clientX) / 2, (one.clientY + other.clientY) / 2]
      return { x, y, span: Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY) || 1 }
    }

    /** What lay under the one grip comes to lie under the other. */
    pull(from, to) {
      const { left, top, width, height } = this.element.getBoundingClientRect()
      const [middleX, middleY] = [left + width / 2, top + height / 2]
      const pixel = Math.min(Math.max((this.pixel * from.span) / to.span, NEAREST), FARTHEST)
      this.look(
        this.x + (from.x - middleX) * this.pixel - (to.x - middleX) * pixel,
        this.y + (from.y - middleY) * this.pixel - (to.y - middleY) * pixel,
        pixel,
      )
    }

    getBounds() {
      const { clientWidth, clientHeight } = this.element
      const contains = (point) => {
        const [x, y] = spotOf(point)
        const [right, below] = [x - this.x, y - this.y].map((metres) => Math.abs(metres) / this.pixel)
        return right <= clientWidth / 2 && below <= clientHeight / 2
      }
      return { contains }
    }

    setCenter(center) {
      this.look(...spotOf(center), this.pixel)
    }

    on(_complete, listener) {
      this.drawing.then(listener, () => {})
    }

    add(overlays) {
      this.element.append(...overlays.map(({ element }) => element))
    }

    remove(overlays) {
      for (const { element } of overlays) element.remove()
    }

    destroy() {
      this.element.remove()
    }
  }

  // The vendor, too, comes without its map when the key is refused.
  if (source.searchParams.get('key') && window._AMapSecurityConfig?.securityJsCode)
    window.AMap = { Map: View, Marker, Circle }
  window[source.searchParams.get('callback')]()
}
