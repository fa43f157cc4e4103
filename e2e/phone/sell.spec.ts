import { PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import type { Stand } from "../harness";
import { ANNA, CAMERA, CAR, expect, type Phone, type System, test } from "./harness";

/** Opens the wizard on a new ad that only lacks photos and a description. */
async function addPhotos(phone: Phone, stand: Stand) {
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  await phone.run(async ({ actions }) => {
    const { onCheckVin, onPreFillForm, onSaveFormData, onSaveOption, onSaveRegion, onSavePrice } = actions.adsubmission;
    await onCheckVin({ regNumber: "А123ВС78" });
    await onPreFillForm({ type: "auto" });
    await onSaveFormData({ values: {} });
    await onSaveOption({ selection: {} });
    await onSaveRegion({ id: 1, title: "Москва" });
    await onSavePrice({ price: 900_000 });
  });
  await phone.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
}

/** iOS asks with a sheet of the system, Android with one of the app. */
async function takePhoto(phone: Phone, os: System) {
  await phone.touch("adsubmission_photo-add");
  await phone.touch(os === "android" ? "fileSelector_camera" : "Сделать фото");
}

test("the phone's camera brings an ad its photos", async ({ os, stand, start }) => {
  const phone = await start({ answers: CAMERA });
  await addPhotos(phone, stand);
  await takePhoto(phone, os);
  await phone.sees("Главное фото");
  await phone.touch("adsubmission_go-next");
  await phone.sees("О чем рассказать в описании");
  // The photo may arrive after the press, and is then sent by itself.
  const sent = async () => Object.assign({}, ...(await stand.bodies("/drafts/updateDraft")));
  await expect.poll(sent).toMatchObject({ last_step: "app:description", data: { images: [{ order: 1 }] } });
});

test("a photo that hadn't arrived when the app was closed is sent after the next start", async ({
  os,
  stand,
  start,
}) => {
  const phone = await start({ answers: CAMERA });
  await addPhotos(phone, stand);
  await stand.rule({ path: "/media/uploadImage", delay: 60_000 });
  await takePhoto(phone, os);
  await expect.poll(() => stand.requests("/media/uploadImage")).toHaveLength(1);
  await phone.persist();

  const next = await start({ memory: phone.memory });
  await stand.dropRules();
  await next.sees(CAR);
  await next.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
  await next.sees("Главное фото");
});

test("a press on the number plate brings back the keyboard that was put away", async ({ stand, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  await phone.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
  await phone.touch("RUS");
  const covered = () => phone.shown().keyboard;
  await expect.poll(covered).toBeGreaterThan(0);
  phone.hideKeyboard();
  await phone.untilStill();
  await phone.touch("RUS");
  await expect.poll(covered).toBeGreaterThan(0);
});
