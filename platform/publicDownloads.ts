const KEPT_MS = 60_000;

/** Fetches an archive into the folder that the phone's user looks into; only an answer with status 200 is saved. */
export async function downloadToPhone(
  url: string,
  name: string,
  signal?: AbortSignal,
): Promise<{ status: number }> {
  const response = await fetch(url, { signal });
  if (response.status !== 200) return { status: response.status };
  const content = await response.blob();
  // The login page of a hotel's network comes with status 200, too.
  if ((await content.slice(0, 2).text()) !== 'PK') throw new Error('The answer is no archive.');
  const address = URL.createObjectURL(content);
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // The browser reads the file after this turn.
  setTimeout(() => URL.revokeObjectURL(address), KEPT_MS);
  return { status: response.status };
}
