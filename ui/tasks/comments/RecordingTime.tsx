/*
 * Counts the unpaused time in milliseconds and shows it as minutes and seconds.
 */
import { useEffect, useState } from 'react';

/**
 * 125 seconds become "2:05".
 */
const written = (seconds: number) => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

/** How long the recording is by now; pauses don't count. */
export function RecordingTime({ isPaused }: { isPaused: boolean }) {
  const [recorded, setRecorded] = useState(0);
  useEffect(() => {
    if (isPaused) return undefined;
    // Taken anew whenever recording resumes, so the pause isn't counted. Adding measured time
    // instead of a fixed 200 ms keeps late ticks from slowing the clock.
    let last = performance.now();
    const timer = setInterval(() => {
      const now = performance.now();
      const passed = now - last;
      last = now;
      setRecorded((old) => old + passed);
    }, 200);
    return () => clearInterval(timer);
  }, [isPaused]);
  return <time className="recording-time">{written(Math.floor(recorded / 1000))}</time>;
}
