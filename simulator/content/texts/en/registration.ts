/*
 * English wording for the welcome page, where people create an account or log in.
 */
import type { PageTexts } from '../../build/textTables';

/**
 * USER_CHOICE_HEADING and its DARK variant share one greeting.
 */
export const registration: PageTexts = {
  USER_CHOICE_HEADING: 'Welcome to DOZIZU',
  USER_CHOICE_DARK_HEADING: 'Welcome to DOZIZU',
  USER_CHOICE_HEADING_DETAIL: 'Everything your Qelo device can do, in one place.',
  USER_CHOICE_ALREADY_EXISTS: 'Have an account on our website?<br>Log in here with the same details.',
  USER_CHOICE_BTN_CREATE: 'Create an account',
  USER_CHOICE_BTN_LOGIN: 'Log in',
  USER_CHOICE_BTN_NEED_HELP: 'Privacy Notice',
};
