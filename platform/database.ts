const databaseName = 'phone';
const databaseVersion = 1;
const storeNames = ['plain', 'secure', 'keys', 'files'] as const;

export type StoreName = (typeof storeNames)[number];

let opened: Promise<IDBDatabase> | null = null;

/** Faults that the panel and the tests switch on. */
export const storageFaults = { reads: false, writes: false };

const RECORDS_MARK = 'phone.hasRecords';

/** Opening the database of a new phone takes longer than all else before its first screen, and finds nothing. */
function mayHoldRecords(): boolean {
  try {
    return localStorage.getItem(RECORDS_MARK) !== null;
  } catch {
    return true;
  }
}

function markRecords(): void {
  try {
    localStorage.setItem(RECORDS_MARK, 'true');
  } catch {
    // Then every start opens the database.
  }
}

function open(): Promise<IDBDatabase> {
  opened ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(databaseName, databaseVersion);
    request.onupgradeneeded = () => {
      for (const name of storeNames) request.result.createObjectStore(name);
    };
    request.onsuccess = () => {
      const database = request.result;
      const forget = () => {
        opened = null;
      };
      database.onclose = forget;
      database.onversionchange = () => {
        database.close();
        forget();
      };
      resolve(database);
    };
    request.onerror = () => reject(request.error);
  }).catch((error) => {
    opened = null;
    throw error;
  });
  return opened;
}

export function requestResult<Value>(request: IDBRequest<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function run<Value>(
  name: StoreName,
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => Promise<Value>,
): Promise<Value> {
  const database = await open();
  return new Promise<Value>((resolve, reject) => {
    const transaction = database.transaction(name, mode);
    let result: Value;
    // Only a completed transaction counts: until then the old record is what a restart finds.
    transaction.oncomplete = () => resolve(result);
    transaction.onabort = () => reject(transaction.error ?? new Error('The write was given up.'));
    work(transaction.objectStore(name)).then(
      (value) => {
        result = value;
      },
      (error) => {
        reject(error);
        try {
          transaction.abort();
        } catch {
          // It has ended already, with the error that is being reported.
        }
      },
    );
  });
}

export async function readStore<Value>(
  name: StoreName,
  work: (store: IDBObjectStore) => Promise<Value>,
): Promise<Value> {
  if (storageFaults.reads) throw new Error('The store cannot be read.');
  return run(name, 'readonly', work);
}

export async function readRecord<Value>(name: StoreName, key: string): Promise<Value | undefined> {
  if (!storageFaults.reads && !mayHoldRecords()) return undefined;
  return readStore(name, (store) => requestResult<Value | undefined>(store.get(key)));
}

export async function writeStore<Value>(
  name: StoreName,
  work: (store: IDBObjectStore) => Promise<Value>,
): Promise<Value> {
  if (storageFaults.writes) throw new Error('The store cannot be written.');
  markRecords();
  return run(name, 'readwrite', work);
}

/** Erases everything; whatever still runs can write nothing until the page is opened again. */
export async function eraseStores(): Promise<void> {
  storageFaults.writes = true;
  await requestResult(indexedDB.deleteDatabase(databaseName));
}
