import { PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import { CAR, expect, test } from "./harness";

const shot = {
  type: "image",
  uri: "file:///tmp/shot.jpg",
  mimeType: "image/jpeg",
  fileName: "shot.jpg",
  fileSize: 7,
  width: 4,
  height: 3,
};

test("the phone's camera brings an ad its photos", async ({ os, stand, start }) => {
  const phone = await start({
    answers: {
      "ExponentImagePicker.requestCameraPermissionsAsync": { granted: true },
      "ExponentImagePicker.launchCameraAsync": { canceled: false, assets: [shot] },
    },
  });
  await phone.sees(CAR);
  await phone.enter(stand, "79000000001");
  await phone.run(async ({ store, getMethods }) => {
    const func = getMethods();
    const { onCheckVin, onPreFillForm, onSaveFormData, onSaveOption, onSaveRegion, onSavePrice } = func.adsubmission;
    await store.dispatch(onCheckVin({ regNumber: "А123ВС78" }, func));
    await store.dispatch(onPreFillForm({ type: "auto" }, func));
    await store.dispatch(onSaveFormData({ values: {} }, func));
    await store.dispatch(onSaveOption({ selection: {} }, func));
    await store.dispatch(onSaveRegion({ id: 1, title: "Москва" }, func));
    await store.dispatch(onSavePrice({ price: 900_000 }, func));
  });
  await phone.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});

  // iOS asks with a sheet of the system, Android with one of the app.
  await phone.touch("adsubmission_photo-add");
  if (os === "android") await phone.touch("fileSelector_camera");
  else {
    await phone.untilCalled("ActionSheetManager.showActionSheetWithOptions");
    const [{ options }, answer] = phone.given("ActionSheetManager.showActionSheetWithOptions")[0] as [
      { options: string[] },
      (index: number) => void,
    ];
    answer(options.indexOf("Сделать фото"));
  }
  await phone.sees("Главное фото");
  await phone.touch("adsubmission_go-next");
  await phone.sees("О чем рассказать в описании");
  await expect
    .poll(async () => (await stand.bodies("/drafts/updateDraft")).at(-1))
    .toMatchObject({ last_step: "app:description", data: { images: [{ order: 1 }] } });
});
