export interface ChartSeries {
  label: string;
  /** One for each category. */
  values: readonly number[];
  /** One of `chartColours`, or a colour text of the data. */
  colour?: string;
}

export interface ChartSlice {
  label: string;
  value: number;
  colour?: string;
}
