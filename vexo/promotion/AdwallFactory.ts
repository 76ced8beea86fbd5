// Not built yet.

interface AdwallQuest {
  params: Record<string, unknown>;
  gameHosted: number;
}

/** The maker's other games, as the adwall shows them. */
export function getAdwallQuests(): AdwallQuest[] {
  return [];
}
