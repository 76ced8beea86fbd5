import type { Section } from '../../platform/record.ts';
import * as ClientHandler from '../client/ClientHandler.ts';
import * as VexoConstants from '../VexoConstants.ts';
import * as ExperimentController from './ExperimentController.ts';

/** Takes from the first message where the package runs: among which servers, and in a game or in another app. */
export function takeSurroundings({ env, isFlutterApp }: Section): void {
  if (typeof env === 'string') VexoConstants.setEnvironment(env);
  ClientHandler.initialize(isFlutterApp === true);
  ExperimentController.load();
}
