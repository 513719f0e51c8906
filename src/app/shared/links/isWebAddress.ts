/**
 * Other addresses could run code in the page, read files or start other apps. Those with an "@" are refused, too: what
 * stands before it can pass for the site that opens.
 */
export const isWebAddress = (address: string) => /^https?:\/\/[^\s/?#@][^/?#@]*([/?#]|$)/i.test(address);
