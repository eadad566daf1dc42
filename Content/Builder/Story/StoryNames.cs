namespace Plumefrolic.Content;

/// <summary>Everything that scenes may name.</summary>
sealed class StoryNames
{
    public const string SongTable = "tables/SOUND_TABLE.csv";

    /// <summary>Letters that fit into a speech bubble.</summary>
    public const int MaxLineLength = 80;

    const string CaddieMovesFile = "caddies/moves.txt";

    static readonly string[] GolferMovesFiles = ["characters/moves/lobby.txt", "characters/moves/results.txt"];

    public static readonly IReadOnlyList<string> MovesFiles = [.. GolferMovesFiles, CaddieMovesFile];

    readonly SourceFolder sources;
    readonly HashSet<string> songs, golferMoves, caddieMoves;

    public StoryNames(PackContext context, SourceFolder sources)
    {
        this.sources = sources;
        Texts = TextSource.AllEnglish(sources);
        songs = new TableBook(context, [SongTable])["SOUND_TABLE"].Values("ID");
        golferMoves = [.. GolferMovesFiles.SelectMany(file => Clips(context.ReadText(file)))];
        caddieMoves = [.. Clips(context.ReadText(CaddieMovesFile))];
    }

    public Dictionary<string, string> Texts { get; }

    static IEnumerable<string> Clips(string moves) =>
        moves.Split('\n').Where(line => line.StartsWith("clip ", StringComparison.Ordinal)).Select(line => line.Split(' ')[1].Trim());

    public bool HasSong(string id) => songs.Contains(id);

    public bool HasScene(string label) => File.Exists(sources.FullPath($"{StoryPacker.Folder}/{label}.txt"));

    public bool HasCartoon(string name) => File.Exists(sources.FullPath($"story/cartoons/{name}.xml"));

    public bool HasFilm(string name) => File.Exists(sources.FullPath($"objects/cutscenes/opening/{name}.xml"));

    public bool HasFace(string who, string expression) =>
        File.Exists(sources.FullPath($"icons/TALK/{who}/{who}_{expression.ToUpperInvariant()}.png"));

    public bool HasMovement(string who, string clip) => (who[0] == 'P' ? caddieMoves : golferMoves).Contains(clip);

    /// <summary>Whether a picture exists: a hole by its scene name, or a course by its loading picture.</summary>
    public bool HasPicture(string name) => File.Exists(sources.FullPath(name.Length > 3
        ? $"courses/{name[..3].ToLowerInvariant()}/hole-{name[^2..]}.json" : $"icons/STORY_BUNDLE/{name}_LOADING.svg"));
}
