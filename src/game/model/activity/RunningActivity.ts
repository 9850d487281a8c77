/** An activity that runs, by its row in the activity table. */
export interface RunningActivity {
  actId: number;
}
