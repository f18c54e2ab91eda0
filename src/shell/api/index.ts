/** Every entry of the mall server, by group and action. */
export * as ApiTable from './groups'
