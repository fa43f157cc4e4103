import { createRandom } from "../server/data/random";
import { type App, expect, ILYA, openIn, test } from "./harness";

interface Deed {
  kind: "photo" | "option" | "document";
  id: string;
  isAdded: boolean;
}

/** Both devices have the same draft open. */
const begin = (app: App, carId?: number) =>
  app.run(async ({ store, actions }, known) => {
    if (known) {
      await actions.adList.onUpdateAd({ carId: known });
      store.dispatch({ type: "Adlist/AD_LIST_OPEN_AD_EDIT", payload: { targetAd: store.getState().ad.cars[known] } });
    } else {
      await actions.adsubmission.onCheckVin({ regNumber: "А123ВС78" });
      await actions.adsubmission.update({ lastStep: "data" });
    }
    await actions.adsubmission.onLoadOptions();
    return store.getState().ad.targetInfoAd.car_id ?? 0;
  }, carId);

/** Where an ad has the photo of each slot. */
const SLOTS = {
  driveDoc: ["driver_license", "front"],
  stsFront: ["sts", "front"],
  stsBack: ["sts", "back"],
  ptsFront: ["pts", "front"],
  ptsBack: ["pts", "back"],
} as const;

/** Adds something to what the steps of this device show, or takes it away, and confirms. */
const act = (app: App, deed: Deed) =>
  app.run(
    async ({ store, actions }, { kind, id, isAdded, slots }) => {
      const { ad } = store.getState();
      const { data = {}, car_id = 0 } = ad.targetInfoAd;
      const { saved = [], sent, confirmed } = ad.unsent[car_id] ?? {};
      const entered = [...saved, sent, confirmed].flatMap((layer = {}) =>
        Object.entries(layer).map(([name, { value }]) => [name, value]),
      );
      const shown: typeof data = { ...data, ...Object.fromEntries(entered) };
      const { images = [], option_groups = [], documents = {} } = shown;
      const { adsubmission } = actions;
      if (kind === "photo") {
        const others = images.filter(({ filename }) => filename !== id);
        const photo = { filename: id, urls: { url_preview: `https://x/${id}` } };
        return adsubmission.onSavePhoto({ photos: isAdded ? [...others, photo] : others });
      }
      if (kind === "option") {
        const { group_id, group_name } = store.getState().dictionaries.adsubmissionFieldValues.options?.[id] ?? {};
        const group = { id: Number(group_id), name: String(group_name), options: [{ id: Number(id), name: "" }] };
        const others = option_groups.map(({ options = [], ...rest }) => ({
          ...rest,
          options: options.filter((option) => String(option.id) !== id),
        }));
        await adsubmission.onEnter({ data: { option_groups: isAdded ? [...others, group] : others } });
        return adsubmission.onSaveOption();
      }
      const type = id as keyof typeof slots;
      if (!isAdded) return adsubmission.onDeleteDoc({ type });
      const [document, side] = slots[type];
      const added = { ...documents[document], [side]: { urls: { url_original: `https://x/${id}` } } };
      return adsubmission.onEnter({ data: { documents: { ...documents, [document]: added } } });
    },
    { ...deed, slots: SLOTS },
  );

/** What the server has of the draft. */
const read = (app: App, carId: number) =>
  app.run(async ({ RestV2 }, car_id) => {
    const { last_draft } = await RestV2.request("adGetCar", { car_id, tokens: ["tokenKavo"] });
    const { images = [], option_groups = [], documents = {} } = last_draft?.car_data ?? {};
    const sides = Object.values(documents).flatMap((document) => Object.values(document));
    return [
      ...images.map(({ filename }) => `photo ${filename}`),
      ...option_groups.flatMap(({ options = [] }) => options.map(({ id }) => `option ${id}`)),
      ...sides.map(({ urls }) => `document ${urls?.url_original?.slice("https://x/".length)}`),
    ].sort();
  }, carId);

test("two devices change one ad, turn by turn and at the same moment: what one adds is there for the other, what one removes stays away", async ({
  browser,
  stand,
  open,
}) => {
  test.slow();
  const first = await open({ user: ILYA });
  const carId = await begin(first);
  const other = await openIn(await (await browser.newContext()).newPage(), stand, { user: ILYA });
  await begin(other, carId);
  const options = await first.run(({ store }) =>
    Object.keys(store.getState().dictionaries.adsubmissionFieldValues.options ?? {}).slice(0, 8),
  );

  const random = createRandom(5);
  const there = new Set<string>();
  let count = 0;
  /** Each thing is added or removed by one of them at a time. */
  const draw = (taken?: string): Deed => {
    const kind = random.pick(["photo", "option", "document"] as const);
    const known = [...there].filter((name) => name.startsWith(kind)).map((name) => name.split(" ")[1] ?? "");
    const isAdded = known.length === 0 || random.chance(0.6);
    count += 1;
    const fresh = { photo: [String(count)], option: options, document: Object.keys(SLOTS) }[kind];
    const ids = isAdded ? fresh.filter((id) => !known.includes(id)) : known;
    const id = ids.length > 0 ? random.pick(ids) : "";
    return !id || `${kind} ${id}` === taken ? draw(taken) : { kind, id, isAdded };
  };
  const note = ({ kind, id, isAdded }: Deed) => (isAdded ? there.add(`${kind} ${id}`) : there.delete(`${kind} ${id}`));
  const expectAll = () => expect.poll(() => read(first, carId)).toEqual([...there].sort());

  for (let round = 0; round < 12; round += 1) {
    const one = draw();
    note(one);
    if (random.chance(0.5)) {
      // Neither knows of the other's.
      const two = draw(`${one.kind} ${one.id}`);
      note(two);
      await Promise.all([act(first, one), act(other, two)]);
    } else await act(random.pick([first, other]), one);
    await expectAll();
    // Nobody answers within two seconds to what he sees appear.
    for (const app of [first, other]) {
      await expect.poll(() => app.run(({ store }) => store.getState().ad.unsent)).toEqual({});
      await app.run(({ actions }) => actions.adsubmission.onRefresh());
    }
    await expectAll();
  }
  await other.page.context().close();
});
