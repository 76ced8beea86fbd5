export const profileImages = [
  'profile_image_1.png',
  'profile_image_2.png',
  'profile_image_3.png',
  'profile_image_4.png',
] as const;

export type ProfileImage = (typeof profileImages)[number];

/** A saved game and other players' games may name anything. */
export function profileImageOf(name: string): ProfileImage {
  return profileImages.find((image) => image === name) ?? profileImages[0];
}

/** As the rows call it: "1" is the first. */
export function numberOf(image: ProfileImage): string {
  return String(profileImages.indexOf(image) + 1);
}

/** Letters in a player's name. */
export const LONGEST_NAME = 14;

export const outroGratificationText = [
  'Terrific!',
  'Stunning!',
  'Wonderful!',
  'Fantastic!',
  'Brilliant!',
  'Fabulous!',
  'Superb!',
  'Marvellous!',
  'Excellent!',
  'Magnificent!',
  'Exceptional!',
] as const;

/** A line's colour while the finger draws it, and its lighter partner once the word is found. */
export const lineFormingColors = [
  { swipe: '#48c4eb', found: '#6cdcff' },
  { swipe: '#4cc648', found: '#96f693' },
  { swipe: '#ea5c5c', found: '#ff9393' },
  { swipe: '#2b33ff', found: '#9599ff' },
  { swipe: '#4e9cf9', found: '#88bfff' },
  { swipe: '#d761ea', found: '#f096ff' },
  { swipe: '#ed5784', found: '#ff8fb1' },
  { swipe: '#3bdcb5', found: '#51ffcb' },
] as const;
