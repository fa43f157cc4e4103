import { buildWeb } from "../scripts/webApp";

export default async function build(): Promise<void> {
  await buildWeb();
}
