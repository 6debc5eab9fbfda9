import { onMounted, useId, watch, type Ref } from 'vue'

/**
 * For screen readers and keyboards: a sheet or dialog is named by its title and takes the focus, and a screen that is
 * in front again gives it back to the button last pressed. A field never gets it back, or the keyboard would rise.
 * Answers the listener for the layer's clicks.
 */
export function useLayerFocus(layer: Ref<HTMLElement | null>, isOverlay: boolean, isInFront: () => boolean) {
  const titleId = useId()
  let resumeAt: HTMLElement | null = null

  function introduce(overlay: HTMLElement) {
    const title = overlay.querySelector<HTMLElement>('h1, h2') ?? overlay.querySelector('p')
    if (title) {
      overlay.setAttribute('aria-labelledby', (title.id ||= titleId))
      title.tabIndex = -1
    } else overlay.setAttribute('aria-label', '请选择')
    resumeAt = title ?? overlay.querySelector('button')
  }

  function takeFocus() {
    if (isInFront() && !layer.value?.contains(document.activeElement)) resumeAt?.focus({ preventScroll: true })
  }

  onMounted(() => {
    if (isOverlay) introduce(layer.value!)
    takeFocus()
  })
  watch(isInFront, takeFocus, { flush: 'post' })

  return (click: Event) => (resumeAt = (click.target as Element).closest<HTMLElement>('button') ?? resumeAt)
}
