/** What every field for an e-mail address has in common. */
export const emailField = {
  autoCapitalize: 'none',
  autoComplete: 'email',
  inputMode: 'email',
  placeholder: 'Email',
} as const;

/** An address in any script. Blanks around a pasted one do no harm: trim it to send it. */
export const emailRules = {
  validate: (address: string) => {
    if (!address.trim()) return 'Email Required';
    return /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address.trim()) || 'Invalid Email Address';
  },
};
