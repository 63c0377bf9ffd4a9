/** Plain functions with plain data, so that they can run away from the page. */
type Tasks = { [name: string]: (...input: never[]) => unknown };
type Request = { name: string; input: unknown[] };
type Answer = { piece?: unknown; output?: unknown; failure?: string; isOver: boolean };

/** A long output comes piece by piece, since a page that takes it in as one stands still. */
type Output<Result> = Result extends AsyncGenerator<infer Piece> ? Piece[] : Awaited<Result>;

type Run<Table extends Tasks> = <Name extends keyof Table & string>(
  name: Name,
  ...input: Parameters<Table[Name]>
) => Promise<Output<ReturnType<Table[Name]>>>;

const isGenerator = (output: unknown): output is AsyncGenerator<unknown> =>
  typeof output === 'object' && output !== null && Symbol.asyncIterator in output;

async function run(task: Tasks[string] | undefined, input: unknown[], hand: (piece: unknown) => void) {
  const output = await task?.(...(input as never[]));
  if (!isGenerator(output)) return output;
  for await (const piece of output) hand(piece);
  return undefined;
}

/** What a helper's own script does: it waits for the page to name a task. */
export function serveTasks(tasks: Tasks): void {
  const answer = (said: Answer) => globalThis.postMessage(said);
  globalThis.onmessage = ({ data: { name, input } }: MessageEvent<Request>) => {
    run(tasks[name], input, (piece) => answer({ piece, isOver: false })).then(
      (output) => answer({ output, isOver: true }),
      (error) => answer({ failure: error instanceof Error ? error.message : String(error), isOver: true }),
    );
  };
}

function ask(helper: Worker, request: Request, hand: (piece: unknown) => void): Promise<unknown> {
  const answered = new Promise((resolve, reject) => {
    helper.onmessage = ({ data }: MessageEvent<Answer>) => {
      if (!data.isOver) hand(data.piece);
      else if (data.failure === undefined) resolve(data.output);
      else reject(new Error(data.failure));
    };
    helper.onerror = ({ message }) => reject(new Error(message || 'The helper does not start.'));
    helper.postMessage(request);
  });
  return answered.finally(() => helper.terminate());
}

/**
 * Runs tasks on another core of the phone, each in a helper that goes when it is done, so that screens stay quick.
 * Where there are no helpers, as in tests, `load` gives the same tasks to the page.
 */
export function runBeside<Table extends Tasks>(
  Helper: new () => Worker,
  load: () => Promise<Table>,
): Run<Table> {
  return async (name, ...input) => {
    const pieces: unknown[] = [];
    const hand = (piece: unknown) => pieces.push(piece);
    const output =
      typeof Worker === 'undefined'
        ? await run((await load())[name], input, hand)
        : await ask(new Helper(), { name, input }, hand);
    return (output === undefined ? pieces : output) as never;
  };
}
