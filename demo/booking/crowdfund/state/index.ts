import { createProjects } from './projects'

/** What the mall remembers of crowdfunding. */
export const createCrowdfund = () => ({ projects: createProjects(Date.now()) })
