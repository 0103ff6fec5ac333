/**
 * Resolves after the given milliseconds, so callers can await it.
 */
export function pause(milliseconds: number) {
  return new Promise<void>((resolve) => setTimeout(resolve, milliseconds))
}
