/** Whether there is nothing that the player has to accept. */
export function getPrivacyPolicyStatus(): boolean {
  return true;
}
