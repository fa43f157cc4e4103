/** The host of the product's web site; its pages open in the app. */
export const webHost = process.env.EXPO_PUBLIC_WEB_HOST || "velora.example";
