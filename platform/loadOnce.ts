/** Loads each address once, for all callers. After a failure, the next call tries again. */
export function loadOnce<T>(load: (address: string) => Promise<T>): (address: string) => Promise<T> {
  const loads = new Map<string, Promise<T>>();
  return (address) => {
    const known = loads.get(address);
    if (known) return known;
    const loading = load(address);
    loads.set(address, loading);
    loading.catch(() => loads.delete(address));
    return loading;
  };
}
