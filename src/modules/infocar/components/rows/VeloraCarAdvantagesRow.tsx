export const VeloraCarAdvantagesRow = () => null;
