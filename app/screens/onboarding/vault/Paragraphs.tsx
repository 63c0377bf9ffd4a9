/*
 * Turns one field of a content component into a list of elements, one for each run, and gives
 * undefined while the component is missing.
 */
import type { AEMComponent, TextRunOptions } from '#app/content/aem/AEMComponent';
import { HTMLParser } from '#app/design/texts/HTMLParser';

type ParagraphsProps = {
  component: AEMComponent | null | undefined;
  field?: 'text' | 'heading';
  look: TextRunOptions;
};

/** A content text with its line breaks. */
export const Paragraphs = ({ component, field = 'text', look }: ParagraphsProps) =>
  component?.getRaw(field, null, look)?.map(({ key, ...run }) => <HTMLParser key={key} {...run} />);
