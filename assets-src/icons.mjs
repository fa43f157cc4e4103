// Icons on a grid of 24 points: lines 1.8 wide with round ends, corners of 2 to 3, two points of air around.
// A fragment is drawn in the ink colour; `fill` turns a closed shape solid, `cut` takes a shape out of a solid one.
export const tabs = {
  "bottomBar/ic_search": `<circle cx="10.5" cy="10.5" r="7"/><path d="m15.7 15.7 5.3 5.3"/>`,
  "bottomBar/ic_favorites": `<path d="M12 20.5S3 15.4 3 9.2A4.9 4.9 0 0 1 7.9 4.2c1.8 0 3.2.9 4.1 2.4.9-1.5 2.3-2.4 4.1-2.4A4.9 4.9 0 0 1 21 9.2c0 6.200-9 11.300-9 11.300Z"/>`,
  "bottomBar/ic_adsubmission": `<rect x="3" y="3" width="18" height="18" rx="5"/><path d="M12 8v8M8 12h8"/>`,
  "bottomBar/ic_chat": `<path d="M12 3.500c5 0 9 3.500 9 8s-4 8-9 8c-1.100 0-2.200-.2-3.200-.5L4 20.500l1.200-3.700A7.400 7.400 0 0 1 3 11.500c0-4.500 4-8 9-8Z"/><path d="M8.500 10h7M8.500 13.300h4.500"/>`,
  "bottomBar/ic_profile": `<circle cx="12" cy="8" r="4.300"/><path d="M4 20.500c.6-3.800 3.900-6 8-6s7.400 2.200 8 6"/>`,
};
