import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

const room = (name: string) => fileURLToPath(new URL(`./${name}/`, import.meta.url));

const extensions = ['.web.tsx', '.web.ts', '.web.js', '.mjs', '.js', '.ts', '.tsx', '.json'];

export default defineConfig({
  plugins: [react()],
  define: { __DEV__: JSON.stringify(process.env.NODE_ENV !== 'production'), global: 'globalThis' },
  resolve: {
    alias: [
      { find: /^#(app|platform|simulator)\//, replacement: `${room('.')}$1/` },
      { find: /^react-native$/, replacement: `${room('platform')}react-native.ts` },
      // Its locales register with this build of it, not with the one that an import would take.
      { find: /^moment$/, replacement: 'moment/moment.js' },
      { find: /^react-native-svg$/, replacement: `${room('platform')}svg.tsx` },
    ],
    extensions,
  },
  // The development server bundles packages with settings of its own.
  optimizeDeps: { rolldownOptions: { resolve: { extensions } } },
  build: {
    outDir: 'dist',
    emptyOutDir: true,
    assetsInlineLimit: 2048,
    // Every browser that runs this build knows the links.
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 600,
  },
  test: {
    environment: 'jsdom',
    setupFiles: ['tests/setup.ts'],
    include: ['{app,platform,simulator}/**/*.test.{ts,tsx}'],
    server: { deps: { inline: [/react-native/] } },
  },
});
