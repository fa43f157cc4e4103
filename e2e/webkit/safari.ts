import { spawn } from "node:child_process";
import { once } from "node:events";
import sharp from "sharp";
import { test as base, expect, freePort, pressElsewhere, RunningApp, type Stand, type Velora } from "../harness";

/** Without bars around the page its window can be as small as a phone's. */
const IPHONE = {
  args: [
    "--automation",
    "--full-screen",
    "--user-agent=Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1",
  ],
};

/** By this member the protocol names an element of the page. */
const ELEMENT = "element-6066-11e4-a52e-4f735466cecf";

/**
 * The app in the engine of Safari. Playwright drives only a browser of its own there, so this speaks WebDriver with the one
 * that the system has.
 */
export class Safari extends RunningApp {
  constructor(
    private readonly stand: Stand,
    private readonly session: string,
  ) {
    super();
  }

  private ask = (command: string, parameters: object = {}) => ask(`${this.session}/${command}`, parameters);

  /** Runs a function in the page. */
  async inPage<Answer, Argument>(work: (argument: Argument) => Answer, argument?: Argument): Promise<Awaited<Answer>> {
    const script = `
      const [argument, done] = arguments;
      Promise.resolve(argument).then(${work}).then((value) => done({ value }), (error) => done({ error: String(error) }));`;
    const { value, error } = (await this.ask("execute/async", { script, args: [argument ?? null] })) as {
      value: Awaited<Answer>;
      error?: string;
    };
    if (error) throw new Error(error);
    return value;
  }

  run<Answer, Argument>(work: (velora: Velora, argument: Argument) => Answer, argument?: Argument) {
    const inside = `(argument) => (${work})(velora, argument)`;
    return this.inPage(inside as unknown as (argument?: Argument) => Answer, argument);
  }
  protected isLoginStored = () => this.run(({ writeNow }) => writeNow());

  /** Asks for the app's page, and doesn't wait for more. */
  load = () => this.ask("url", { url: `${this.stand.address}/?build=autotesting` });
  async open(): Promise<void> {
    await this.load();
    const hasStarted = () => this.inPage(() => "velora" in window && !document.getElementById("splash"));
    // Until then the page before may still answer, or break off.
    await expect(async () => expect(await hasStarted()).toBe(true)).toPass();
  }

  /** What is seen under this label or text, above all else. */
  private async find(name: string): Promise<string> {
    const found = await this.ask("element", {
      using: "xpath",
      value: `//*[@aria-label="${name}" or text()="${name}"][not(ancestor::*[@inert])]`,
    });
    return `element/${(found as Record<string, string>)[ELEMENT]}`;
  }
  async press(name: string): Promise<void> {
    await this.inPage(pressElsewhere);
    await expect(async () => void (await this.ask(`${await this.find(name)}/click`))).toPass();
  }
  type = async (name: string, text: string) => this.ask(`${await this.find(name)}/value`, { text });
  /** The darkest grey of what is seen there, from 0 to 255. */
  async darkest(path: string): Promise<number> {
    const box = await this.inPage((wanted) => {
      const found = document.evaluate(wanted, document, null, XPathResult.FIRST_ORDERED_NODE_TYPE).singleNodeValue;
      if (!(found instanceof Element)) throw new Error(`There is no ${wanted}`);
      const { left, top, width, height } = found.getBoundingClientRect();
      return { left: Math.round(left), top: Math.round(top), width: Math.floor(width), height: Math.floor(height) };
    }, path);
    const answer = await fetch(`${this.session}/screenshot`);
    const { value } = (await answer.json()) as { value: string };
    const { channels } = await sharp(
      await sharp(Buffer.from(value, "base64")).extract(box).greyscale().toBuffer(),
    ).stats();
    return channels[0].min;
  }
}

async function ask(address: string, parameters: object): Promise<unknown> {
  const answer = await fetch(address, { method: "POST", body: JSON.stringify(parameters) });
  const { value } = (await answer.json()) as { value: unknown };
  if (!answer.ok) throw new Error(`${address}: ${JSON.stringify(value)}`);
  return value;
}

export const test = base.extend<{ safari: Safari }>({
  safari: async ({ stand }, use) => {
    const screen = spawn("Xvfb", ["-displayfd", "1", "-screen", "0", "390x844x24"], {
      stdio: ["ignore", "pipe", "ignore"],
    });
    const [display] = await once(screen.stdout, "data");
    const port = await freePort();
    const driver = spawn("WebKitWebDriver", [`--port=${port}`], {
      env: { ...process.env, DISPLAY: `:${String(display).trim()}`, NO_AT_BRIDGE: "1" },
      stdio: "ignore",
    });
    try {
      const address = `http://127.0.0.1:${port}/session`;
      await expect(() => fetch(address)).toPass();
      const capabilities = { alwaysMatch: { "webkitgtk:browserOptions": IPHONE } };
      const { sessionId } = (await ask(address, { capabilities })) as { sessionId: string };
      await ask(`${address}/${sessionId}/window/rect`, { width: 390, height: 844 });
      await use(new Safari(stand, `${address}/${sessionId}`));
    } finally {
      driver.kill();
      // The browser ends with it.
      screen.kill();
    }
  },
});

export { expect };
