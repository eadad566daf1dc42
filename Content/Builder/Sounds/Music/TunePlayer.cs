namespace Plumefrolic.Content;

/// <summary>A voice that plays a tune. Bars and strings ring on, but a neighbouring note replaces the last one.</summary>
sealed class TunePlayer(Score score, Voice voice)
{
    readonly int?[] soundingNotes = new int?[Channels.Of(voice)];
    int turn;
    bool held;

    public void Play(Bar.Tone[] tones, int start)
    {
        int step = 0;
        foreach (Bar.Tone tone in tones)
        {
            int tick = start + score.TickOf(step);
            step += tone.Steps;
            if (tone.Notes.Length == 0 && held) score.Write(voice, 0, tick, Cell.Release);
            held = tone.Notes.Length > 0 && voice is Voice.Lead
                or Voice.Horn or Voice.Squeezebox or Voice.Flute or Voice.Fiddle or Voice.Brass;
            foreach (int note in tone.Notes)
            {
                int near = tone.Notes.Length > 1 ? -1
                    : Array.FindIndex(soundingNotes, old => old is { } last && Math.Abs(last - note) <= 2);
                int part = near >= 0 ? near : turn % soundingNotes.Length;
                (turn, soundingNotes[part]) = (part + 1, note);
                score.Put(voice, part, tick, note, tone.Percent);
            }
        }
    }

    public void End()
    {
        if (held) score.ReleaseAtEnd(voice, 0);
    }
}
