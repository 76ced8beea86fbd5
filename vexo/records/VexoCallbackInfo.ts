import { anything, bool, layout, may, type Of, tableOf } from '../../platform/record.ts';

/** A way back into the game. */
export const VexoCallbackInfo = layout({
  /** Whoever calls it closes the package's open screen, too. */
  exit: may('exit', bool),
  /** A function of the game, or its name where another app is around the package. */
  callback: may('callback', anything),
});
export type VexoCallbackInfo = Of<typeof VexoCallbackInfo>;

/** Whom to tell that something has worked, or has not. */
export const VexoActionParams = layout({
  enabled: may('enabled', bool),
  callbacks: may('callbacks', tableOf(VexoCallbackInfo)),
});
export type VexoActionParams = Of<typeof VexoActionParams>;
