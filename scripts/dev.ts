import { expo, server, stay } from "./command";

const port = process.env.PORT ?? "8080";
stay([
  { args: server, env: { PORT: port } },
  {
    args: [...expo, "start", "--web"],
    env: { EXPO_PUBLIC_STAND: `http://localhost:${port}` },
  },
]);
