import { defineConfig } from '@playwright/test'
import { availableParallelism } from 'node:os'
import { chromium } from './scripts/prepare.mjs'

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  // Tests mostly wait. The cap is for containers that see more cores than they may use.
  workers: Math.min(16, 2 * availableParallelism()),
  timeout: 60_000,
  expect: { timeout: 15_000 },
  // What needed the second try is listed as flaky.
  retries: 1,
  reporter: process.env.CI ? 'dot' : 'list',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    // Where a test says nothing else, the phone stands where the cart's checkout says.
    geolocation: { longitude: 112.46403, latitude: 34.61866 },
    permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
    launchOptions: { executablePath: chromium() },
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
  },
})
