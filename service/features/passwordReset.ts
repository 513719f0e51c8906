/*
 * Leads a user from a forgotten password to a new one in three requests: ask for a token, check
 * it, and use it. The steps are joined by data.resetTokens, which maps each token to a user id.
 * The last step answers with a new token set.
 */
import { expectBody, text } from '../body';
import { findByEmail } from '../people';
import { refuse } from '../refusal';
import { publicRoute } from '../router';

const unusable = 'This link has already been used or is out of date.';

export const passwordReset = [
  // Nothing is mailed: the link's token can be told from the user's id.
  publicRoute('POST', '/public/forgot-password', ({ body, data }) => {
    const { email } = expectBody(body, { email: text });
    const { id } = findByEmail(data.people, email) ?? refuse(400, 'No account has this email address.');
    data.resetTokens.set(`reset-${id}`, id);
  }),

  publicRoute('POST', '/public/validate-reset-token', ({ body, data }) => {
    // Only looks the token up; it stays valid for the step that sets the password.
    if (!data.resetTokens.has(expectBody(body, { token: text }).token)) refuse(400, unusable);
  }),

  publicRoute('POST', '/public/reset-password', ({ body, data }) => {
    const { password, token } = expectBody(body, { password: text, token: text });
    const userId = data.resetTokens.get(token);
    // An unknown token gives no user id, so nobody matches and the refusal is the same as for a
    // used one.
    const person = data.people.find(({ id }) => id === userId) ?? refuse(400, unusable);
    // Comes before the token is deleted, so that after an empty password the same link can be
    // tried again.
    if (!password) refuse(400, 'Please enter a password.');
    data.resetTokens.delete(token);
    person.password = password;
    return data.tokens.issueSet(person.id);
  }),
];
