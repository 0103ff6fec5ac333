/*
 * Announces one fixed app release and serves its package as a block of zero bytes.
 */
import type { Operations } from './operations.ts'

/**
 * Serves both as the route's key and as the end of the link, so the announced address and the
 * handler can't drift apart.
 */
const packagePath = '/packages/pomelune-2.5.7.wgt'
const kilobytes = 1536

export const releases: Operations = {
  '/v2/System/update'(_fields, _world, { base }) {
    const link = `${base}/rest${packagePath}`
    return {
      code: 200,
      data: {
        id: 257,
        name: '春芽',
        number: '2.5.7',
        info: '1. 家庭相册打开更快了\n2. 疫苗提醒更准时\n3. 修复了一些小问题',
        packgeSize: kilobytes,
        type: 'release',
        androidLink: link,
        iosLink: link,
        goUpdata: 0,
      },
    }
  },

  /** Only its size is real: the installer is simulated too. */
  [packagePath]() {
    // 1536 * 1024 makes 1,572,864 bytes, matching the `packgeSize` announced above.
    const bytes = new Uint8Array(kilobytes * 1024)
    return new Response(bytes, { headers: { 'content-length': String(bytes.length) } })
  },
}
