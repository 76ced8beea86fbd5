export function get(_key: string): string | undefined {
  return undefined;
}

export function set(_key: string, _value: string): void {}

export function remove(_key: string): void {}
