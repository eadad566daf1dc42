namespace Plumefrolic.Content;

/// <summary>Writes every song as a module.</summary>
sealed class MusicPacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        if (File.Exists(sources.FullPath(Songbook.Source))) yield return new PackJob("music", 3, [Songbook.Source, Recipes.Source], Pack);
    }

    static void Pack(PackContext context)
    {
        string source = context.ReadText(Songbook.Source);
        var book = SoundFile.Read<Songbook>(source);
        if (Recipes.ReadOrNull(context) is not { } recipes) return;
        foreach ((string name, Song song) in book.Songs)
        {
            string section = "";
            try
            {
                var channels = new Channels(song);
                var scores = new List<Score>();
                foreach (string next in song.Order)
                {
                    section = next;
                    if (!song.Sections.TryGetValue(next, out Section? found)) throw new FormatException("only the order has this section");
                    scores.Add(new Score(song, found, book.Chords, channels));
                }
                section = "";
                var instruments = new ModuleInstruments(recipes, song.Gain);
                context.Write(PathData.BGM_PATH + name + ".xm", ModuleFile.Write(song, channels, scores, instruments));
            }
            catch (FormatException exception)
            {
                int line = SoundFile.GetLine(source, "songs", name, section);
                context.Error(Songbook.Source, line, $"{name} {section}".TrimEnd() + $": {exception.Message}.");
            }
        }
    }
}
