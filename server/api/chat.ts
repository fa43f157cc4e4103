import { endpoint } from "../endpoint";

export const chat = {
  "/chat/getCurrentTime": endpoint({}, () => ({ milliseconds: Date.now() })),
};
