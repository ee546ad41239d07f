/*
 * Draws the loudness of a media stream on a canvas. One effect builds the audio graph and a timer
 * for each stream; at every tick the timer drops the oldest level, appends a new one and redraws
 * all bars. The pause state reaches the timer through a ref.
 */
import { useEffect, useRef } from 'react';

/**
 * Bar and gap are in CSS pixels, the interval in milliseconds. A canvas 200 wide holds 200 / 5 =
 * 40 bars, or 40 * 60 ms = 2.4 seconds.
 */
const BAR = 3;
const GAP = 2;
const SAMPLE_EVERY = 60;

/** The loudness of the last seconds as bars that move to the left; it rests while paused. */
export function LevelMeter({ stream, isPaused }: { stream: MediaStream; isPaused: boolean }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  // As a dependency of the drawing effect, the pause would rebuild the audio graph and wipe the
  // bars each time it changed.
  const paused = useRef(isPaused);
  useEffect(() => {
    paused.current = isPaused;
  }, [isPaused]);

  useEffect(() => {
    const drawn = canvas.current;
    const pen = drawn?.getContext('2d');
    if (!drawn || !pen) return undefined;
    const audio = new AudioContext();
    const analyser = audio.createAnalyser();
    analyser.fftSize = 1024;
    // The analyser isn't connected to an output, so the microphone isn't heard through the
    // speakers.
    audio.createMediaStreamSource(stream).connect(analyser);

    const scale = window.devicePixelRatio;
    const { clientWidth: width, clientHeight: height } = drawn;
    // Setting the size resets the canvas state, so the scale and colour must follow it. At a pixel
    // ratio of 2, a width of 200 gives 400 real pixels, still addressed as 200.
    drawn.width = width * scale;
    drawn.height = height * scale;
    pen.scale(scale, scale);
    pen.fillStyle = getComputedStyle(drawn).color;
    const levels = Array.from({ length: Math.ceil(width / (BAR + GAP)) }, () => 0);
    const wave = new Float32Array(analyser.fftSize);

    const timer = setInterval(() => {
      if (paused.current) return;
      analyser.getFloatTimeDomainData(wave);
      levels.shift();
      levels.push(loudness(wave));
      pen.clearRect(0, 0, width, height);
      levels.forEach((level, index) => {
        // At least 2 pixels high, so silence shows as a thin centred line.
        const bar = Math.max(2, level * height);
        pen.fillRect(index * (BAR + GAP), (height - bar) / 2, BAR, bar);
      });
    }, SAMPLE_EVERY);
    return () => {
      clearInterval(timer);
      void audio.close();
    };
  }, [stream]);

  return <canvas ref={canvas} className="level-meter" aria-hidden />;
}

/** 0 to 1; the root lifts ordinary speech to a height that can be seen. */
function loudness(wave: Float32Array): number {
  // The mean square of the samples. A value of 0.01 has the fourth root 0.316, which times 1.4
  // gives about 0.44; louder sound is capped at 1.
  const power = wave.reduce((sum, value) => sum + value * value, 0) / wave.length;
  return Math.min(1, Math.sqrt(Math.sqrt(power)) * 1.4);
}
