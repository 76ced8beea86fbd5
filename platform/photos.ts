/** Lets the player choose a photo of theirs; nothing when they don't. To be called by a click. */
export function pickPhoto(): Promise<File | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  return new Promise((resolve) => {
    input.addEventListener('change', () => resolve(input.files?.[0]));
    // Older browsers don't tell: there, nothing follows.
    input.addEventListener('cancel', () => resolve(undefined));
    input.click();
  });
}

/** The photo with a longest side of so many pixels, small enough to be sent. Rejects when it is none. */
export async function shrink(photo: Blob, longest: number): Promise<Blob> {
  const image = new Image();
  image.src = URL.createObjectURL(photo);
  try {
    await image.decode();
    const { naturalWidth: width, naturalHeight: height } = image;
    const scale = Math.min(1, longest / Math.max(width, height));
    const canvas = document.createElement('canvas');
    Object.assign(canvas, { width: Math.round(width * scale), height: Math.round(height * scale) });
    canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height);
    return await new Promise((resolve, reject) => {
      canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('Not a photo'))), 'image/jpeg', 0.8);
    });
  } finally {
    URL.revokeObjectURL(image.src);
  }
}
