import { computed, ref } from 'vue'

/** The place of the chosen tab. One that the page no longer has, once it was loaded anew, becomes the first. */
export function useTab(tabs: () => unknown[] | undefined) {
  const chosen = ref(0)
  return computed({
    get: () => (tabs()?.[chosen.value] ? chosen.value : 0),
    set: (index) => (chosen.value = index),
  })
}
