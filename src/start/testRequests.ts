import { RestV2 } from "@/api";

interface HeldRequest {
  name: string;
  params: Record<string, unknown>;
  answer(data?: object): Promise<void>;
  fail(failure?: object): Promise<void>;
}

const settle = () => new Promise<void>((resolve) => setTimeout(resolve, 0));

type Answers = Record<string, (params: Record<string, unknown>) => object>;

/** Holds every request until the test answers it, in whatever order, but for those that have an answer at once. */
export function holdRequests(answers: Answers = {}) {
  const waiting: HeldRequest[] = [];
  const sent: string[] = [];
  const request = (name: string, params = {}) => {
    sent.push(name);
    if (answers[name]) return Promise.resolve(answers[name](params));
    return new Promise((resolve, reject) => {
      const end = (act: () => void) => {
        act();
        return settle();
      };
      waiting.push({
        name,
        params,
        answer: (data = {}) => end(() => resolve(data)),
        fail: (failure = { ok: false, status: 500 }) => end(() => reject(failure)),
      });
    });
  };
  jest.spyOn(RestV2, "request").mockImplementation(request as never);
  return {
    waiting,
    /** The names of all requests so far. */
    sent,
    /** The oldest request of a name that waits for its answer. */
    take(name: string): HeldRequest {
      const place = waiting.findIndex((held) => held.name === name);
      if (place === -1) throw new Error(`Nobody asks for ${name}, only for ${waiting.map((held) => held.name)}`);
      return waiting.splice(place, 1)[0];
    },
  };
}
