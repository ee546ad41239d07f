/** A picture of any kind as a PNG data address, which documents can hold. */
export async function convertLogoToPng(bytes: Blob): Promise<string> {
  const address = URL.createObjectURL(bytes);
  try {
    const image = new Image();
    image.crossOrigin = 'anonymous';
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = () => reject(new Error('Logo conversion failed'));
      image.src = address;
    });
    const canvas = document.createElement('canvas');
    canvas.width = image.naturalWidth;
    canvas.height = image.naturalHeight;
    canvas.getContext('2d')?.drawImage(image, 0, 0);
    return canvas.toDataURL('image/png');
  } finally {
    URL.revokeObjectURL(address);
  }
}
