/**
 * Wraps the raw fields of one content component and reads values from them by dotted path. All
 * reading goes through getRaw, which resolves the path, applies the default, tidies the two text
 * fields and, when run options are given, has the string cut into styled runs. Without fields it
 * answers null and ignores the default.
 */
type Fields = Record<string, unknown>;

/** One piece of a content text, with everything that the markup renderer takes. */
export type TextRun = {
  key: string;
  id: string;
  textAlign: 'left' | 'center' | 'right';
  boldTextStyle: object;
  children: string;
  textStyle?: object;
  underlinedTextStyle?: object;
};

export type TextRunOptions = Partial<Omit<TextRun, 'key' | 'children'>>;

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

function valueAt(data: Fields, path: string): unknown {
  let value: unknown = data;
  for (const name of path.split('.')) {
    // Own properties only, so 'constructor.name' finds nothing; a null or a primitive in mid-path
    // ends the walk too.
    if (!isRecord(value) || !Object.hasOwn(value, name)) return undefined;
    value = value[name];
  }
  return value;
}

/** One content component, or an empty one when its page was never delivered. */
export class AEMComponent {
  constructor(readonly component: Fields | null = null) {}

  getRaw(path: 'text' | 'heading', defaultValue?: string | null): string | null;
  getRaw(path: string, defaultValue: string | null | undefined, options: TextRunOptions): TextRun[] | null;
  getRaw(path: string, defaultValue?: unknown): unknown;
  getRaw(path: string, defaultValue?: unknown, options: TextRunOptions = {}): unknown {
    if (!this.component) return null;
    let value = valueAt(this.component, path);
    // A stored null stays null, and an empty default becomes null.
    if (value === undefined) value = defaultValue || null;
    if (path === 'text' || path === 'heading') {
      value = typeof value === 'string' ? value.replaceAll('&nbsp;', ' ') : null;
    }
    if (Object.keys(options).length === 0) return value;
    return typeof value === 'string' ? this.textRuns(value, options) : null;
  }

  getText(): string | null {
    return this.getRaw('text');
  }

  /**
   * The text removed here is a backslash followed by an n, not a real line break. The options come
   * after the preset values and override them, but key stays the position and children is set
   * last.
   */
  private textRuns(text: string, options: TextRunOptions): TextRun[] {
    return text
      .replaceAll('\\n', '')
      .split('<br>')
      .map((piece, position) => ({
        key: String(position),
        id: `${this.component?.name}[${position}]`,
        textAlign: 'left',
        boldTextStyle: { fontWeight: 'bold' },
        ...options,
        children: piece.trim(),
      }));
  }
}
