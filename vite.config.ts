import tailwind from '@tailwindcss/vite'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vite'
import { baseAddresses } from './build/baseAddresses.ts'
import { fewFiles } from './build/fewFiles.ts'
import { filesFirst } from './build/filesFirst.ts'
import { kitStyles } from './build/kitStyles.ts'
import { startFiles } from './build/startFiles.ts'
import { demoMall } from './demo/vite.ts'

export default defineConfig({
  base: './',
  plugins: [
    baseAddresses(),
    vue(),
    tailwind(),
    // Brings in each Vant component, with its style, where a template uses it; src/vant.d.ts types them.
    Components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    kitStyles(),
    filesFirst(),
    startFiles('/src/main.ts', '/src/app.ts', '/src/home/Home.vue'),
    demoMall(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  // Neither the app nor its libraries write components in the options style.
  define: { __VUE_OPTIONS_API__: 'false' },
  build: {
    target: 'es2020',
    modulePreload: { polyfill: false },
    rollupOptions: {
      input: { index: 'index.html', redirect: 'redirect.html' },
      // Each file brings the entries that it asks, and no others.
      treeshake: { moduleSideEffects: (id) => !id.includes('/src/shell/api/') },
      output: { codeSplitting: { groups: fewFiles } },
    },
  },
})
