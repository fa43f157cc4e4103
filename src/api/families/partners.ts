import { type Endpoint, JSON_UTF8, post } from "../endpoint";
import type { Channel, Id } from "../records";

/** Answers without asking anyone. */
export const lifetoken: Endpoint<object, object> = async () => ({ ok: true, data: {} });

interface Partner {
  name: string;
  legal_name?: string;
  legal_address?: string;
  psrn?: string;
  legal_info?: string;
}

export const getPartners = post<object, { items: Partner[] }>("/feedloader/api/getPartners", { body: () => ({}) });

export const disableDevicePush = post<{ userId: Id; deviceId: string; deviceToken: string }>("/sendhub/disableDevice", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: ({ userId, deviceId, deviceToken }) => ({ user_id: userId, device_id: deviceId, device_token: deviceToken }),
});

export const getDefaultChannels = post<{ carId?: Id; subject?: string }, { channels: Channel[] }>(
  "/chat/getDefaultChannels",
  {
    contentType: JSON_UTF8,
    jwt: "ifAny",
    body: ({ carId, subject }) => (carId || subject ? { car_id: String(carId || ""), subject } : {}),
  },
);
