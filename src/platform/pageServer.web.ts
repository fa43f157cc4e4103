const isApiNamed = Boolean(process.env.EXPO_PUBLIC_API_HOST || process.env.EXPO_PUBLIC_STAGING_API_HOST);
const { protocol, host } = new URL(process.env.EXPO_PUBLIC_STAND || window.location.origin);

/** The server that gave the page, unless the build names another one for the API. The host comes with its port. */
export const pageServer: { scheme: string; host: string } | undefined = isApiNamed
  ? undefined
  : { scheme: protocol.replace(":", ""), host };
