/** An AES key with its initialisation vector, both in Base64. */
export interface CipherKey {
  readonly key: string;
  readonly iv: string;
}

export interface Keys {
  /** Four of each: the second in which a message leaves says which one it uses. */
  readonly encryption: readonly CipherKey[];
  readonly signing: readonly string[];
  /** Opens the downloaded puzzle packs. */
  readonly packs: CipherKey;
}

interface AttributionUrls {
  readonly impressions: string;
  readonly clicks: string;
  /** For the clicks of players who limit what advertisers learn of them. */
  readonly limitedClicks: string;
}

/** What differs between the places where the game runs. The servers know it too. */
export interface Settings {
  /** Whose app is around the game. In a plain browser it passes for Android. */
  readonly platform: 'android' | 'ios';
  /** The word for the environment in the content server's paths. */
  readonly environment: string;
  /** Likewise, for the schedule of events: a test environment can have the real one. */
  readonly eventEnvironment: string;
  /** Likewise, for quests and the maker's other games. In staging, testers see more, and changes reach them sooner. */
  readonly questEnvironment: 'staging' | 'prod';
  /** Addresses up to the path, without a slash at the end. */
  readonly restUrl: string;
  readonly trackUrl: string;
  readonly contentUrl: string;
  /** A second host with the content for quests: it has what is being tested, and steps in for the first. */
  readonly spareContentUrl: string;
  /** The word in the paths of the clubs' pictures. */
  readonly clubEnvironment: string;
  /** Likewise, of the mini-games' pictures, sounds and animations. */
  readonly miniGameEnvironment: string;
  /** The host by which the app around the game finds the chat. */
  readonly chatServer: string;
  /** Tells in which country a player is; `service` is its name in the envelope. */
  readonly ipLocation: { readonly url: string; readonly service: string };
  /** Where the social network has the pictures of its members. */
  readonly socialUrl: string;
  /** The game's own page in the phone's store, and the one with all games of its maker. */
  readonly storeUrls: { readonly game: string; readonly maker: string };
  /** The host in the App Store's own links. */
  readonly appStoreHost: string;
  /** Whom the maker's other games tell that they were shown or tapped here. India has servers of its own. */
  readonly attributionUrls: { readonly world: AttributionUrls; readonly india: AttributionUrls };
  /** Installs the maker's other games without the store, on Androids that have an installer for that. */
  readonly installerUrl: string;
  /** The maker's site with the pages "privacy" and "terms-of-service". */
  readonly policyUrl: string;
  readonly keys: Keys;
  /** What the hash of a player's id begins with: see `playerHash.ts`. 13 characters. */
  readonly hashPrefix: string;
  readonly isDeveloperToolsOn: boolean;
}

/** The key that a message of this second is written with. */
export function keyOf<T>(keys: readonly T[], second: number): T {
  const key = keys[second % keys.length];
  if (key === undefined) throw new Error(`No key for the second ${second}.`);
  return key;
}
