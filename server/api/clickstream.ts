import { endpoint } from "../endpoint";
import { list, oneOf, optional, shaped, text } from "../input";

const event = {
  event: text,
  data: list(shaped({ name: text, value: text })),
  device_type: oneOf("android", "ios"),
  device_id: text,
  subject_id: optional(text),
  object_id: optional(text),
};

// The events themselves are read from the list of requests.
export const clickstream = {
  "/clickstream/addEvents": endpoint({ events: list(shaped(event)) }, () => ({})),
  "/clickstream/addEvent": endpoint(event, () => ({})),
  "/clickstream/linkDeviceWithSubject": endpoint({ device_id: text, subject_id: optional(text) }, () => ({})),
};
