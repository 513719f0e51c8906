/** A browser forgets a picked file with its page. */
export const hasFile = (uri: string) =>
  fetch(uri).then(
    () => true,
    () => false,
  );
