/*
 * Answers a probe with an empty 200 and serves a few fixed web pages, all as public routes. The
 * pages share one template, and every help name leads to the same text.
 */
import { Answer } from '../answer';
import { publicRoute } from '../router';

/**
 * Title and text go into the markup as they stand, so a character such as an ampersand must
 * already be written as HTML.
 */
const page = (title: string, text: string) =>
  new Answer(
    200,
    `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <style>:root { color-scheme: light dark } body { font: 16px/1.5 system-ui; max-width: 36em; margin: auto; padding: 24px }</style>
  <h1>${title}</h1>
  <p>${text}</p>
</html>`,
    { 'content-type': 'text/html; charset=utf-8' },
  );

/** The web pages that the client opens, and its connectivity probe. */
export const pages = [
  publicRoute('GET', '/ping', () => new Answer(200)),
  publicRoute('GET', '/terms-of-use', () => page('User Agreement', 'This demo service is yours to try out.')),
  publicRoute('GET', '/privacy-policy', () =>
    page('Privacy Policy', 'What you enter stays in memory until the service ends.'),
  ),
  publicRoute('GET', '/help/:name', () => page('Help', 'The demo service has no help articles.')),
];
