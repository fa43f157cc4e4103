import { layOver } from "@/store/selectors/ad";
import { createRandom } from "../../../server/data/random";
import { arrive, enter, isOverwritten, launch, rebase } from "./entries";
import type { AdCar, Unsent } from "./types";

const PATIENCE_MS = 1000;
/** Nobody removes a photo of the other device sooner than so long after it has appeared. */
const SEEN_MS = 3000;

/** Two devices add photos to one ad and remove them, while their loads and saves overlap. */
function play(seed: number) {
  const random = createRandom(seed);
  const plans: { at: number; work(): void }[] = [];
  let now = 0;
  const later = (ms: number, work: () => void) => plans.push({ at: now + ms, work });
  const travel = (work: () => void) => later(random.between(20, 120), work);
  let server: AdCar = { data: { images: [] }, updated_at: new Date(0).toISOString() };
  const arrivedAt = new Map<string, number>();
  const wanted = new Set<string>();

  function open(device: string) {
    let known = server;
    let unsent: Unsent = {};
    let isBusy = false;
    let isAsked = false;
    const end = () => {
      isBusy = false;
      if (isAsked) save();
      else if (unsent.saved?.length) later(PATIENCE_MS, save);
    };
    function save() {
      isAsked = isBusy;
      if (isBusy) return;
      isBusy = true;
      const start = now;
      travel(() => {
        const ad = server;
        travel(() => {
          known = ad;
          unsent = launch(rebase(unsent, ad, now), {});
          const { saved = [], sent = {} } = unsent;
          if (Object.keys(sent).length === 0 && !isOverwritten(unsent, ad)) return end();
          const next = layOver(ad, ...saved, sent);
          travel(() => {
            for (const { filename = "" } of next.data?.images ?? []) {
              if (!arrivedAt.has(filename)) arrivedAt.set(filename, now);
            }
            server = { ...next, updated_at: new Date(now).toISOString() };
            travel(() => {
              known = next;
              unsent = arrive(unsent, now, now - start);
              end();
            });
          });
        });
      });
    }
    return () => {
      const { saved = [], sent, confirmed } = unsent;
      const images = layOver(known, ...saved, sent, confirmed).data?.images ?? [];
      const familiar = images.filter(
        ({ filename = "" }) => filename.startsWith(device) || now - (arrivedAt.get(filename) ?? now) > SEEN_MS,
      );
      const removed = familiar.length > 0 && random.chance(0.35) ? random.pick(familiar) : undefined;
      const filename = `${device}${now}`;
      if (removed) wanted.delete(removed.filename ?? "");
      else wanted.add(filename);
      const next = removed ? images.filter((photo) => photo !== removed) : [...images, { filename, urls: {} }];
      unsent = enter(unsent, known, { images: next }, { isConfirmed: true, at: now });
      save();
    };
  }
  for (const act of [open("a"), open("b")]) {
    for (let at = 0, count = 0; count < 6; count += 1) {
      at += random.between(300, 3300);
      later(at, act);
    }
  }
  while (plans.length > 0) {
    plans.sort((first, second) => second.at - first.at);
    const next = plans.pop();
    now = next?.at ?? now;
    next?.work();
  }
  return [server.data?.images?.map(({ filename }) => filename).sort(), [...wanted].sort()];
}

test("what two devices add at the same moment stays, and what one of them removes stays away", () => {
  for (let seed = 1; seed <= 200; seed += 1) {
    const [images, wanted] = play(seed);
    expect({ seed, images }).toEqual({ seed, images: wanted });
  }
});
