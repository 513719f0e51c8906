/** Other addresses would run code in the page, read files or start other apps. */
export const isWebAddress = (address: string) => /^https?:\/\/[^\s/]/i.test(address);
