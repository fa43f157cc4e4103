import { CAR, expect, test } from "./harness";

test("a photo taken while the system had ended the app is found by who asked for it, once", async ({ start }) => {
  const camera = { "ExponentImagePicker.requestCameraPermissionsAsync": { granted: true } };
  const phone = await start({
    answers: { ...camera, "ExponentImagePicker.launchCameraAsync": () => new Promise(() => undefined) },
  });
  await phone.sees(CAR);
  await phone.run(({ File }) => void File.pickCamera({ subject: "ad 7" }));
  await phone.untilCalled("ExponentImagePicker.launchCameraAsync");

  const uri = "file:///data/cache/ImagePicker/b.jpeg";
  const files = { "file:///data/cache/ImagePicker/a.jpeg": { size: 0 }, [uri]: { size: 9 } };
  const next = await start({ memory: phone.memory, answers: { "FileSystem.files": files } });
  await next.sees(CAR);
  const find = (subject: string) => next.run(({ File }, given) => File.findLostPhoto(given), subject);
  expect(await find("ad 8")).toBeUndefined();
  expect(await find("ad 7")).toMatchObject({ uri, fileExtension: "jpg", properties: { name: "b.jpg", fileSize: 9 } });
  expect(await find("ad 7")).toBeUndefined();
});
