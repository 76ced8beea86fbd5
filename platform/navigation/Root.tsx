/** Draws the whole game: pages, dialogs, sheets and overlays. Rendered once into the phone frame. */
export function Root() {
  return <div />;
}
