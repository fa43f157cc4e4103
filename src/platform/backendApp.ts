import type { BackendApp } from "./types";

const apps: unknown[] = [];

/** An app of the backend is only the record of the project to talk to: making one reaches no server. */
export const backendApp: BackendApp = {
  list: () => apps,
  async create(options, name) {
    const app = { name, options };
    apps.push(app);
    return app;
  },
};
