import { defineConfig } from 'vite'
import app from '../../vite.config.ts'

/** The shell's parts on screens of the tests' own, built like the app; the shipped app knows nothing of them. */
export default defineConfig({
  ...app,
  build: { ...app.build, rollupOptions: { input: 'index.html' } },
  plugins: [
    app.plugins!.filter((plugin) => !(plugin && 'name' in plugin && plugin.name === 'start-files')),
    {
      name: 'parts',
      transformIndexHtml: {
        order: 'pre',
        handler: (page) => page.replace('/src/main.ts', '/tests/parts/main.ts'),
      },
    },
  ],
})
