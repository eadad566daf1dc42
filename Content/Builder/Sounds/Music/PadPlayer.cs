namespace Plumefrolic.Content;

/// <summary>Holds the pad's chords. Two groups of channels take turns, so that one chord melts into the next.</summary>
sealed class PadPlayer(Score score)
{
    const int NotesPerChord = 3;
    int? firstChannel;

    public void PlayChord(Chord chord, int tick)
    {
        int next = firstChannel == 0 ? NotesPerChord : 0;
        ReleaseNotes(tick);
        firstChannel = next;
        for (int part = 0; part < NotesPerChord; part++) score.AddNote(Voice.Pad, firstChannel.Value + part, tick, chord.Pad[part]);
    }

    public void ReleaseNotes(int tick)
    {
        for (int part = 0; firstChannel is { } old && part < NotesPerChord; part++) score.Write(Voice.Pad, old + part, tick, Cell.Release);
        firstChannel = null;
    }

    public void End()
    {
        for (int part = 0; firstChannel is { } old && part < NotesPerChord; part++) score.ReleaseAtEnd(Voice.Pad, old + part);
    }
}
