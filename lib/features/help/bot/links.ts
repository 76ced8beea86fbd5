/** Brackets belong to an address in pairs only. What ends a sentence or a quotation behind it doesn't. */
const LINK = /(https?:\/\/(?:[^\s()<>]|\([^\s()<>]*\))*(?:[^\s()<>.,;:!?'"’”»]|\([^\s()<>]*\)))/;

/** The pieces of a text: each second one is a web address. */
export const splitAtLinks = (text: string): string[] => text.split(LINK);
