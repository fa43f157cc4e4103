import type { BackendApp } from "./types";

const apps: unknown[] = [];

/** A Firebase app is only a record of the project that its services use: creating one sends nothing. */
export const backendApp: BackendApp = {
  list: () => apps,
  async create(options, name) {
    const app = { name, options };
    apps.push(app);
    return app;
  },
};
