import { host } from "./host";

type Members = object;

/** Asked for by the runtime itself, of any object. */
const NO_MEMBERS = new Set<PropertyKey>(["then", "toJSON", "$$typeof"]);

const isClass = (name: string) => /^[A-Z]/.test(name);

/**
 * A native module. Each call is noted, and gets the answer that the journey gave, else that of `members`. A member that
 * isn't there does nothing and answers with `otherwise`.
 */
export function nativeModule(module: string, members: Members = {}, otherwise: () => unknown = () => undefined) {
  const made = new Map<string, unknown>();
  return new Proxy(members, {
    get(target, name) {
      if (typeof name !== "string" || NO_MEMBERS.has(name)) return Reflect.get(target, name);
      const own: unknown = Reflect.get(target, name);
      const id = `${module}.${name}`;
      if ((own !== undefined && typeof own !== "function") || isClass(name)) return host.answers[id] ?? own;
      if (!made.has(name)) {
        made.set(name, (...args: unknown[]) => {
          host.calls.push([id, ...args]);
          const given = host.answers[id];
          if (typeof given === "function") return given(...args);
          const usual = typeof own === "function" ? Reflect.apply(own, target, args) : otherwise();
          // What the journey gave comes the way that the usual answer comes: at once, or as a promise.
          return given === undefined ? usual : usual instanceof Promise ? usual.then(() => given) : given;
        });
      }
      return made.get(name);
    },
  });
}
