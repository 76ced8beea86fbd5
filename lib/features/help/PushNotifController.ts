// Not built yet.
/** Tells the others in a conversation, on their phones, that the player has written. */
export function processSendPushNotification(_: { contactId: string; sender: string; notifType: string }): void {}

export function sendPushNotif(_: { syncId: string; message: string; sender: string; notifType: string }): void {}
