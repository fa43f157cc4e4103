import { type Family, personal } from "../endpoint";
import { list, number, shaped, text } from "../input";
import { Refusal } from "../refusal";

const MAX_COMPLAINTS = 3;

const reasons = [
  ["Автомобиль уже продан", false, false],
  ["Неверная цена", true, false],
  ["Фотографии другого автомобиля", true, false],
  ["Продавец не отвечает", false, false],
  ["Мошенничество", true, true],
  ["Другая причина", true, true],
].map(([name, is_description_allowed, is_description_required], index) => ({
  id: index + 1,
  name,
  is_description_allowed,
  is_description_required,
}));

export const carfeedback: Family = {
  "/carfeedback/getComplaintReasons": personal({}, () => ({ reasons })),
  "/carfeedback/createCarComplaint": personal(
    { car_uuid: text, reasons: list(shaped({ id: number, description: text })) },
    ({ car_uuid, reasons: given }, { complaints }, { world }) => {
      if (!world.cars.some(({ uuid }) => uuid === car_uuid)) throw new Refusal(404, "CarNotFound");
      const isExplained = given.every(({ id, description }) => {
        const reason = reasons.find((each) => each.id === id);
        return reason && (description || !reason.is_description_required);
      });
      if (given.length === 0 || !isExplained) throw new Refusal(400, "InvalidArgument");
      if (complaints.has(car_uuid)) throw new Refusal(409, "AlreadyComplained");
      if (complaints.size >= MAX_COMPLAINTS) throw new Refusal(429, "ComplaintsLimitExceeded");
      complaints.add(car_uuid);
    },
  ),
};
