/**
 * Other addresses would run code in the page, read files or start other apps. What stands before an "@" only looks like the
 * site that opens.
 */
export const isWebAddress = (address: string) => /^https?:\/\/[^\s/?#@][^/?#@]*([/?#]|$)/i.test(address);
