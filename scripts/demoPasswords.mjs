/** Builds that run against the stand-in give new people its password, unless the environment names another. */
export async function takeDemoPasswords() {
  const { tsImport } = await import('tsx/esm/api');
  const { demoPassword } = await tsImport('../suite/demo/password.ts', import.meta.url);
  for (const name of ['USER_MANAGEMENT', 'BOOKKEEPER_CLIENT', 'BOOKKEEPER_TEAM']) process.env[`EXPO_PUBLIC_${name}_INITIAL_PASSWORD`] ??= demoPassword;
}
