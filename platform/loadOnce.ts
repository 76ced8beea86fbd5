/** Loads what is asked for once for all who ask. After a failure, the next one who asks tries again. */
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
