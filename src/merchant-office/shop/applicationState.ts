/** An application can be sent while there is none, and anew after a refusal. Whatever else was sent can only be read. */
export const isOpen = (status?: number) => status === undefined || status === 2
