import { Refusal } from '../operations.ts'

/** Balances and commissions are counted in fen, and told in yuan. */
export const toYuan = (fen: number) => (fen / 100).toFixed(2)

/** The fen of an amount that somebody typed. */
export function readAmount(text = '') {
  const fen = /^\d+(\.\d{1,2})?$/.test(text.trim()) ? Math.round(Number(text) * 100) : 0
  if (!fen) throw new Refusal('请输入正确的金额')
  return fen
}
