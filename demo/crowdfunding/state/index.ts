import { createProjects } from './projects'

/** What the mall remembers of crowdfunding. */
export const createCrowdfunding = () => ({ projects: createProjects(Date.now()) })
