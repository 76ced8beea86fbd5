/** Tells the server's time, which every reply carries. */
export function ping() {
  return {};
}
