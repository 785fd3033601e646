/** Places that the address search knows. */
export const knownAddresses = [
  ['14 Marine Drive', 'Kochi', 'Kerala', '682031', 'India'],
  ['221 MG Road', 'Bengaluru', 'Karnataka', '560001', 'India'],
  ['48 Linking Road', 'Mumbai', 'Maharashtra', '400050', 'India'],
  ['1 Ferry Building', 'San Francisco', 'California', '94111', 'United States of America'],
  ['350 5th Avenue', 'New York', 'New York', '10118', 'United States of America'],
  ['600 Congress Avenue', 'Austin', 'Texas', '78701', 'United States of America'],
  ['27 Corn Street', 'Bristol', 'Bristol', 'BS1 1HT', 'United Kingdom'],
  ['10 Deansgate', 'Manchester', 'Greater Manchester', 'M3 1AZ', 'United Kingdom'],
].map(([address1, city, state, zip, country]) => ({ label: `${address1}, ${city}, ${state} ${zip}, ${country}`, address1, city, state, zip, country }));
