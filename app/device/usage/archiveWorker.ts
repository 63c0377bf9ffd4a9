/*
 * Offers the slow archive tasks through a worker.
 */
import { serveTasks } from '#platform/worker';
import { archiveTasks } from './archiveTasks';

serveTasks(archiveTasks);
