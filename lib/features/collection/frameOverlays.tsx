// Not built yet.
import { useEffect } from 'preact/hooks';

interface Props {
  remove: () => void;
  closeCallback?: () => void;
}

/** So far they go as soon as they come. */
function Gone({ remove, closeCallback }: Props) {
  useEffect(() => {
    remove();
    closeCallback?.();
  }, [remove, closeCallback]);
  return null;
}

/** The frame that the race's tokens have reached. */
export const FrameCollectionOverlay = Gone;
/** The best frame of the season. */
export const SeasonBestFrameOverlay = Gone;
