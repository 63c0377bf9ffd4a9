import type { Page } from 'playwright-core';

/** An SVG drawing as the bytes of a picture file. */
export async function drawOn(page: Page, source: string, type = 'image/png'): Promise<Buffer> {
  const address = await page.evaluate(
    async ([drawing, format]) => {
      const image = new Image();
      image.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = image.width;
      canvas.height = image.height;
      canvas.getContext('2d')?.drawImage(image, 0, 0);
      // The full quality is free of blocks, which a small picture drawn large would show.
      return canvas.toDataURL(format, canvas.width < 100 ? 1 : 0.86);
    },
    [source, type] as const,
  );
  return Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
}
