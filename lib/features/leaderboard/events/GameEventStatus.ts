// Not built yet.
/** Which events of the schedule the game takes part in. */
export function getConfig() {
  return {
    validEventTypeUuids: [] as string[],
    isValidNextEvent: () => false,
    startNextEventCallback: () => {},
    completeCurrentEventCallback: () => {},
    updateCurrentEventDetailsCallback: () => false,
  };
}
