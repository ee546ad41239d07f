import { useRef, type ReactNode } from 'react';

interface Props {
  src?: string;
  id?: string;
  children?: ReactNode;
}

const FAR_END = 1e9;

/** A player for recordings. They come without their length, which shows only once the end was looked up. */
export function VoicePlayer({ src, id, children }: Props) {
  const measuring = useRef<'no' | 'resting' | 'playing'>('no');

  const measure = (player: HTMLAudioElement) => {
    if (player.duration !== Infinity) return;
    measuring.current = player.paused ? 'resting' : 'playing';
    player.currentTime = FAR_END;
  };
  const rewind = (player: HTMLAudioElement) => {
    if (measuring.current === 'no' || player.duration === Infinity) return;
    const wasPlaying = measuring.current === 'playing';
    measuring.current = 'no';
    player.currentTime = 0;
    // Reaching the end stops a player; a refusal to go on leaves its button.
    if (wasPlaying) player.play().catch(() => undefined);
  };

  return (
    <audio
      id={id}
      className="voice-player"
      controls
      controlsList="nodownload noplaybackrate"
      preload="metadata"
      src={src}
      onLoadedMetadata={(event) => measure(event.currentTarget)}
      onSeeked={(event) => rewind(event.currentTarget)}
    >
      {children}
    </audio>
  );
}
