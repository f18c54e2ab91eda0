import { ref } from 'vue'

const page = document.querySelector('#app')!

/** The width of the app in pixels. It is known before anything stands there, so that no block has to measure it. */
export const pageWidth = ref(page.clientWidth)
addEventListener('resize', () => (pageWidth.value = page.clientWidth))
