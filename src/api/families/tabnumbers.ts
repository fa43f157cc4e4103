import { post } from "../endpoint";

export const canAddTabNumber = post<{ deviceId: string }, { can_add_tab_number: boolean }>(
  "/tabnumbers/canAddTabNumber",
  { body: ({ deviceId }) => ({ device_id: deviceId }) },
);

export const addTabNumber = post<{ number: string; deviceId: string }>("/tabnumbers/addTabNumber", {
  body: ({ number, deviceId }) => ({ number, device_id: deviceId }),
});
