export { CharacteristicsList, type CharacteristicsListProps } from "./CharacteristicsList";
