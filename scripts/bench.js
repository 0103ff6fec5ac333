// Measures how soon the most used screens show on a phone's line, against an earlier commit.
// npm run bench -- [--against=<commit>] [--runs=5] [--look=1500]
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { parseArgs } from 'node:util'
import { chromium } from 'playwright'
import { build, preview } from 'vite'
import { findBrowser } from './browser.js'

const { against, runs, look } = parseArgs({
  options: {
    against: { type: 'string', default: 'dba1e68' },
    runs: { type: 'string', default: '5' },
    // For how many milliseconds the parent looks at a screen before the next tap.
    look: { type: 'string', default: '1500' },
  },
}).values

/**
 * The browser takes bytes per second, so 9 Mbit/s is 9e6 / 8 = 1,125,000. `latency` is in
 * milliseconds.
 */
const line = {
  offline: false,
  latency: 100,
  downloadThroughput: 9e6 / 8,
  uploadThroughput: 9e6 / 8,
}
const slowdown = 4

/** A step starts the app, taps or goes to an address, and waits for the words. Named steps are measured. */
const visits = [
  {
    stored: { uid: '1001', token: 'token-1001' },
    steps: [
      { name: 'home tab, signed in', goal: 2 / 3, start: '', words: '小柚子' },
      { name: 'mall tab', goal: 0.5, tap: '好物推荐', words: '喂养用品' },
      { name: 'goods detail', goal: 0.5, tap: '婴儿电子体温计', words: '加入购物车' },
      { go: '#/pagesA/courseIndex/courseIndex', words: '十分钟产后伸展' },
      { name: 'course detail', goal: 0.5, tap: '十分钟产后伸展', words: '立即订阅' },
      { go: '#/pagesA/wode/wodeMall', words: '全部订单' },
      { name: 'order list', goal: 0.6, tap: '全部订单', words: '订单编号' },
    ],
  },
  {
    stored: {},
    steps: [
      { name: 'sign-in page', goal: 1, start: '#/pages/register/register', words: '密码登录' },
    ],
  },
]

const project = fileURLToPath(new URL('..', import.meta.url))
const folder = mkdtempSync(join(tmpdir(), 'pomelune-bench-'))
const servers = []
const browser = await chromium.launch({ executablePath: findBrowser() })
try {
  // The order counts: in `results` and for `print`, the first is before and the second is now.
  servers.push(await serve(unpack(against), 'before'), await serve(project, 'now'))
  const results = servers.map(() => [])
  // In turns, so that a busy moment of the machine slows both.
  for (let run = 0; run < Number(runs); run++)
    for (const visit of visits)
      for (const [side, server] of servers.entries())
        results[side].push(...(await walk(server.resolvedUrls.local[0], visit)))
  print(...results)
} finally {
  // The servers read from the folder, so they close before it goes.
  await Promise.all([browser, ...servers].map((it) => it.close()))
  rmSync(folder, { recursive: true, force: true })
}

function unpack(commit) {
  const [root, archive] = [join(folder, 'source'), join(folder, 'source.tar')]
  mkdirSync(root)
  // Takes the commit's files out of git without touching the working tree.
  execFileSync('git', ['archive', '--output', archive, commit], { cwd: project })
  execFileSync('tar', ['-xf', archive, '-C', root])
  // The earlier commit builds with the packages installed now, so the comparison shows changes in
  // the app and not in its dependencies.
  symlinkSync(join(project, 'node_modules'), join(root, 'node_modules'), 'junction')
  return root
}

async function serve(root, name) {
  const config = () => ({
    root,
    logLevel: 'error',
    cacheDir: join(folder, 'cache'),
    build: { outDir: join(folder, name) },
  })
  await build(config())
  // Port 0 takes any free port, so both servers can run at once. The address is read from
  // `resolvedUrls` afterwards.
  return preview({ ...config(), preview: { port: 0 } })
}

/** Takes the steps on a phone that has never seen the app. */
async function walk(address, { stored, steps }) {
  // A page made straight from the browser has a context of its own, with empty cache and storage,
  // so earlier visits don't speed up this one.
  const page = await browser.newPage({
    viewport: { width: 375, height: 667 },
    isMobile: true,
    hasTouch: true,
  })
  const phone = await page.context().newCDPSession(page)
  await phone.send('Network.enable')
  await phone.send('Network.emulateNetworkConditions', line)
  await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  // Runs in each new document before the app's scripts, so they find the stored values at their
  // first look.
  await page.addInitScript((values) => {
    // A browser's buffer holds 250 entries by default and drops further ones, which would make
    // `take` count too few files.
    performance.setResourceTimingBufferSize(5000)
    for (const [key, value] of Object.entries(values))
      localStorage.setItem(key, JSON.stringify(value))
  }, stored)

  const results = []
  for (const step of steps) {
    // Asks with `in`, since the home tab's `start` is an empty text. Waiting only for the commit
    // lets `take` watch the page while it still loads.
    if ('start' in step) await page.goto(address + step.start, { waitUntil: 'commit' })
    results.push({ name: step.name, ...(await page.evaluate(take, step)) })
    await page.waitForTimeout(Number(look))
  }
  await page.close()
  return results
}

/** Runs in the page, whose clock begins with the start. */
async function take({ tap, go, words }) {
  const shown = () => document.querySelector('.page:not(.covered, .pop-leave-active)')
  const left = shown()
  // Parents come before their children and their text includes the children's, so the last match
  // is an innermost element. Its click bubbles up to whatever listens.
  const button =
    tap && [...left.querySelectorAll('*')].findLast((it) => it.textContent.includes(tap))
  if (tap && !button) throw new Error(`There is no "${tap}" to tap`)
  // Zero is where the page's own clock begins, so a start is timed from its navigation, and a tap
  // or a new address from now.
  const began = tap || go ? performance.now() : 0
  if (tap) button.click()
  if (go) location.hash = go

  // After a tap or a new address the words count only on another screen, since the one being left
  // may hold them too. A start has no screen to leave.
  const hasWords = () => (!began || shown() !== left) && shown()?.textContent.includes(words)
  do {
    if (performance.now() - began > 30_000) throw new Error(`"${words}" never showed`)
    await new Promise(requestAnimationFrame)
  } while (!hasWords())
  // The frame that holds the words is painted before the next task.
  await new Promise((resolve) => scheduler.postTask(resolve, { priority: 'user-blocking' }))

  const ms = performance.now() - began
  // Files fetched ahead, while the parent looked at the last screen, began earlier and don't
  // count.
  const files = performance
    .getEntriesByType('resource')
    .filter(({ name, startTime }) => startTime >= began && /\.(js|css)$/.test(name))
  const kB = files.reduce((sum, file) => sum + file.encodedBodySize, 0) / 1000
  return { ms, files: files.length, kB }
}

function print(before, now) {
  const steps = visits.flatMap((visit) => visit.steps).filter(({ name }) => name)
  const rows = steps.map(({ name, goal }) => {
    // Results are found by name alone, so no two steps may share a name.
    const [a, b] = [before, now].map((results) => medians(results.filter((it) => it.name === name)))
    const cell = ({ ms, files, kB }) => `${ms} ms, ${files} files, ${kB} kB`
    // Below 1 is faster: 900 ms before and 600 ms now give 0.67, the goal of the home tab.
    return [name, cell(a), cell(b), (b.ms / a.ms).toFixed(2), goal.toFixed(2)]
  })
  const table = [['', against, 'now', 'ratio', 'goal'], Array(5).fill('---'), ...rows]
  const width = (column) => Math.max(...table.map((row) => row[column].length))
  for (const row of table)
    console.log(`| ${row.map((cell, column) => cell.padEnd(width(column))).join(' | ')} |`)
  console.log(
    `\nMedians of ${runs}, ${look} ms between the taps. Files and kB: script and style fetched meanwhile.`,
  )
}

function medians(results) {
  // Five runs give the third smallest, and an even number the upper of the middle two. Each figure
  // is sorted by itself, so the ms and kB of a row may come from different runs.
  const median = (figure) =>
    Math.round(results.map((it) => it[figure]).sort((a, b) => a - b)[results.length >> 1])
  return { ms: median('ms'), files: median('files'), kB: median('kB') }
}
