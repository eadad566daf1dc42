namespace Plumefrolic.Content;

/// <summary>A voice that plays a tune. Bars and strings ring on, but a neighbouring note replaces the last one.</summary>
sealed class TunePlayer(Score score, Voice voice)
{
    readonly int?[] soundingNotes = new int?[Channels.CountFor(voice)];
    int nextPart;
    bool isHeld;

    public void Play(Bar.Tone[] tones, int start)
    {
        int step = 0;
        foreach (Bar.Tone tone in tones)
        {
            int tick = start + score.GetTick(step);
            step += tone.Steps;
            if (tone.Notes.Length == 0 && isHeld) score.Write(voice, 0, tick, Cell.Release);
            isHeld = tone.Notes.Length > 0 && voice is Voice.Lead
                or Voice.Horn or Voice.Squeezebox or Voice.Flute or Voice.Fiddle or Voice.Brass;
            foreach (int note in tone.Notes)
            {
                int neighbour = tone.Notes.Length > 1 ? -1
                    : Array.FindIndex(soundingNotes, old => old is { } last && Math.Abs(last - note) <= 2);
                int part = neighbour >= 0 ? neighbour : nextPart % soundingNotes.Length;
                (nextPart, soundingNotes[part]) = (part + 1, note);
                score.AddNote(voice, part, tick, note, tone.Percent);
            }
        }
    }

    public void End()
    {
        if (isHeld) score.ReleaseAtEnd(voice, 0);
    }
}
