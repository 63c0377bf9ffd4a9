/** Names from the content service become file names: none may lead out of the folder it is meant for. */
export const isSafeFileName = (name: unknown): name is string =>
  typeof name === 'string' && name !== '' && name !== '.' && name !== '..' && !/[/\\\0]/.test(name);

export const isSafeFolder = (folder: unknown): folder is string =>
  typeof folder === 'string' && folder.split('/').every(isSafeFileName);
