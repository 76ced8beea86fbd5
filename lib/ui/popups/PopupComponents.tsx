import type { ComponentChildren } from 'preact';

/** The coloured band with a popup's title, along its upper edge. */
export function PopupHeader({ children }: { children: ComponentChildren }) {
  return <h1>{children}</h1>;
}

/** The round button with a cross. It can be touched well beside its face. */
export function CloseButton({ class: name, onTap }: { class?: string; onTap: () => void }) {
  return <button type="button" class={name} onClick={onTap} />;
}
