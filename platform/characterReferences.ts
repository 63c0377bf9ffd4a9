const REFERENCE = /&(?:#x?)?[a-z0-9]+;/gi;

/** Reads "&eacute;" and "&#233;" as the character; what is no reference stays as written. */
export function decodeCharacterReferences(text?: string | null): string {
  const reader = document.createElement('textarea');
  return (text ?? '').replace(REFERENCE, (reference) => {
    reader.innerHTML = reference;
    return reader.value;
  });
}
