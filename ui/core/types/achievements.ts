export interface LeaderboardEntry {
  user: string;
  points: number;
}

export interface Badge {
  /** 1 Bronze to 5 Diamond. */
  level: number;
  point: number;
}
