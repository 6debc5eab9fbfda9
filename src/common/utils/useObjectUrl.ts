import { onWatcherCleanup, ref, watch, type Ref, type WatchSource } from 'vue'

/** An address under which a picture in memory can be shown, given back when it changes or the component goes. */
export function useObjectUrl(content: WatchSource<Blob | undefined>): Readonly<Ref<string | undefined>> {
  const url = ref<string>()
  watch(
    content,
    (blob) => {
      const made = (url.value = blob && URL.createObjectURL(blob))
      if (made) onWatcherCleanup(() => URL.revokeObjectURL(made))
    },
    { immediate: true },
  )
  return url
}
