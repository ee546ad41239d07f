/*
 * Opens the microphone, records into memory and hands over one Blob. Each way to an end goes
 * through the recorder's `onstop`: `save` stops it directly, while a lost microphone or an
 * unmounted screen ends the tracks, which stops it too. Clearing the session there lets the
 * effect's cleanup release the stream.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

const MICROPHONE: MediaTrackConstraints = {
  channelCount: 1,
  sampleRate: 44_100,
  sampleSize: 16,
  noiseSuppression: true,
  echoCancellation: true,
  autoGainControl: false,
};
const BITS_PER_SECOND = 128_000;

interface Session {
  stream: MediaStream;
  recorder: MediaRecorder;
}

const release = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop());

interface Handlers {
  onRecorded: (recording: Blob) => void;
  /** The microphone could not be opened. */
  onRefused: () => void;
}

/** Records from the microphone. What was recorded is handed over also when the microphone or the screen goes away. */
export function useVoiceRecorder(handlers: Handlers) {
  const [session, setSession] = useState<Session>();
  const [isPaused, setPaused] = useState(false);
  const [isOpening, setOpening] = useState(false);
  // `onstop` is set once per recording but may run many renders later; through this ref it reaches
  // the current handlers.
  const latest = useRef(handlers);
  const gone = useRef(false);
  useEffect(() => {
    latest.current = handlers;
  });
  useEffect(() => {
    gone.current = false;
    return () => {
      gone.current = true;
    };
  }, []);
  useEffect(() => session && (() => release(session.stream)), [session]);

  const start = useCallback(async () => {
    setOpening(true);
    let stream: MediaStream | undefined;
    try {
      stream = await navigator.mediaDevices.getUserMedia({ audio: MICROPHONE });
      // The permission prompt can outlast the screen. Without a session no cleanup would release
      // this stream, and the microphone would stay on.
      if (gone.current) return release(stream);
      const recorder = new MediaRecorder(stream, { audioBitsPerSecond: BITS_PER_SECOND });
      const parts: Blob[] = [];
      recorder.ondataavailable = ({ data }) => parts.push(data);
      recorder.onstop = () => {
        setSession(undefined);
        setPaused(false);
        latest.current.onRecorded(new Blob(parts, { type: recorder.mimeType }));
      };
      // Started without a time slice, the recorder delivers its data when it stops, just before
      // `onstop`.
      recorder.start();
      setSession({ stream, recorder });
    } catch {
      if (stream) release(stream);
      if (!gone.current) latest.current.onRefused();
    } finally {
      setOpening(false);
    }
  }, []);

  const togglePause = () => {
    if (isPaused) session?.recorder.resume();
    else session?.recorder.pause();
    setPaused(!isPaused);
  };
  const save = () => {
    // Stopping an inactive recorder throws, which a press just after the tracks ended would
    // otherwise cause.
    if (session?.recorder.state !== 'inactive') session?.recorder.stop();
  };
  return { stream: session?.stream, isPaused, isOpening, start, togglePause, save };
}
