/** Blanks around the address count as part of it. */
export const isEmailAddress = (text: string) => /^[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,}$/i.test(text);
