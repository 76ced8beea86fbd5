import type { Section } from '../platform/record.ts';
import type { Impression, SessionInfo } from './session.ts';

/** One of the two advertising services in the app. */
export interface MediationInterface {
  /** The kingdom of its tracked rows. */
  getMediationTrackingLabel(): string;
  /** Takes up what the servers say about its adverts, and chooses this player's. */
  setMediationConfig(config: unknown): void;
  handleSession(session: SessionInfo): void;
  /** The day has changed while the game was open. */
  forceUpdateSessionInfo(session: SessionInfo): void;
  /** What the app is to load, by placement. */
  getMediationUnits(): Section;
  /** The same for banners alone, chosen anew. */
  getMediationBannerUnit(): Section;
  onImpressionReceived(impression: Impression): void;
  saveData(): void;
}
