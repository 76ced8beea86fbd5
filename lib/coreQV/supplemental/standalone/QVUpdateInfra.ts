// Not built yet.
import { keepSection } from '../../../../platform/keepSection.ts';

export interface UpdateConfig {
  isValidUpdateInfraExp: boolean;
  androidForceUpdateRuntimeName: string;
  androidSoftUpdateRuntimeName: string;
  iosForceUpdateRuntimeName: string;
  iosSoftUpdateRuntimeName: string;
  updateSwitchRuntimeName: string;
  continueWithGameCallback(): void;
}

export const { loadData, saveData } = keepSection();

let continueWithGame = () => {};

export async function init(config: UpdateConfig): Promise<void> {
  continueWithGame = config.continueWithGameCallback;
}

export async function checkAndShowForceUpdate(): Promise<void> {
  continueWithGame();
}

/** The app around the game has dealt with the update. */
export function resumeGameFlow(): void {}

export function checkAndShowSoftUpdate(): void {}
