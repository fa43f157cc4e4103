/** Only a browser gets the app from a server, which then answers the app's requests, too. */
export const pageServer: { scheme: string; host: string } | undefined = undefined;
