/** Something that the person in front of this machine can mend. They see the message alone. */
export class Obstacle extends Error {
  override name = 'Obstacle';
}
