const KEPT_MS = 60_000;

/** Fetches a file into the folder that the phone's user looks into; only an answer with status 200 is saved. */
export async function downloadToPhone(
  url: string,
  name: string,
  signal?: AbortSignal,
): Promise<{ status: number }> {
  const response = await fetch(url, { signal });
  if (response.status !== 200) return { status: response.status };
  const address = URL.createObjectURL(await response.blob());
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // The browser reads the file after this turn.
  setTimeout(() => URL.revokeObjectURL(address), KEPT_MS);
  return { status: response.status };
}
