export const ComplaintRow = () => null;
