/** Who and what there is to see of the administration; 许知远 is among the accounts. */
export function addAdminSamples() {}
