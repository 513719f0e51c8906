const button = (page, name) => page.getByRole('button', { name, exact: true });

/** Goes through the sign-in sheet, from the welcome screen on. */
export async function signIn(page, email, password = 'training1') {
  await button(page, 'Login').tap();
  await page.getByPlaceholder('Email').fill(email);
  await button(page, 'Next').tap();
  await enterPassword(page, password);
}

export async function enterPassword(page, password) {
  await page.getByPlaceholder('Password').fill(password);
  await button(page, 'Sign in').tap();
}
