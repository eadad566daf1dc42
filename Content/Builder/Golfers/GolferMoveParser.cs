/*
 * Turns text files into the movements that one golfer uses. Read takes the files in order and
 * ReadLine sends each line to the pose or clip opened last, which the fields pose and move
 * remember. Faulty lines are reported to the context and skipped, so a caller has to check its
 * errors before using the result. Only after the last file are the movements completed and one
 * version of each name chosen.
 */
using static Plumefrolic.Content.SourceText;

namespace Plumefrolic.Content;

/// <summary>
/// Reads poses and movements of one golfer. They start with "pose NAME" or "clip NAME seconds options"; in a clip each line is a key, "time
/// [ease] channel numbers | channel numbers". "use NAME" inserts all values of a pose.
/// </summary>
sealed class GolferMoveParser(PackContext context, string golfer)
{
    /// <summary>
    /// Kept across files, so that a pose from an early file serves all later ones. A later pose of
    /// the same name replaces the earlier one.
    /// </summary>
    readonly Dictionary<string, Dictionary<GolferChannel, float[]>> poses = [];
    readonly List<GolferMove> moves = [];
    /// <summary>
    /// The open block: at most one of pose and move is set once a header has been read, and neither
    /// is at the start of a file.
    /// </summary>
    Dictionary<GolferChannel, float[]>? pose;
    GolferMove? move;

    /// <param name="files">Those with poses come first.</param>
    public IReadOnlyList<GolferMove> Read(IEnumerable<string> files)
    {
        foreach (string file in files) Read(file);
        foreach (GolferMove parsedMove in moves) parsedMove.Complete();
        // The version with the longest list of golfers wins, so one that names this golfer beats a
        // general one, whose list is empty. With a general version and one for D01 and D02, D01
        // gets the second and D03 the first.
        return [.. moves.Where(IsForGolfer).GroupBy(parsedMove => parsedMove.Name)
            .Select(versions => versions.MaxBy(parsedMove => parsedMove.Golfers.Count)!)];
    }

    bool IsForGolfer(GolferMove move) => move.Golfers.Count == 0 || move.Golfers.Contains(golfer);

    void Read(string file)
    {
        (pose, move) = (null, null);
        string[] lines = context.ReadText(file).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            // Text after # is a remark. Trim also removes the carriage return that Split leaves on
            // Windows line ends.
            string line = lines[i].Split('#')[0].Trim();
            if (line.Length == 0) continue;
            try
            {
                ReadLine(line);
            }
            catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or KeyNotFoundException)
            {
                // Missing words arrive here as IndexOutOfRangeException, unknown poses as
                // KeyNotFoundException. Reading goes on, so that one run reports several faults.
                context.Error(file, i + 1, exception.Message);
            }
        }
    }

    void ReadLine(string line)
    {
        string[] words = SplitWords(line);
        if (words[0] == "pose") BeginPose(words);
        else if (words[0] == "clip") BeginMove(words);
        else if (move is not null) ReadKey(move, words, line);
        else if (pose is not null) foreach ((GolferChannel channel, float[] values) in ReadParts(line)) pose[channel] = values;
        else throw new FormatException("a pose or a clip must come first");
    }

    /// <summary>Poses for other golfers are read but not used.</summary>
    void BeginPose(string[] words)
    {
        Dictionary<string, string> options = ParseOptions(words.Skip(2));
        move = null;
        pose = [];
        // A pose for others still becomes the open block, so its lines have somewhere to go, but
        // "use" can't find it. As the last one of a name counts, a golfer's own pose must follow
        // the general one.
        if (!options.TryGetValue("only", out string? only) || only.Split(',').Contains(golfer)) poses[words[1]] = pose;
    }

    void BeginMove(string[] words)
    {
        Dictionary<string, string> options = ParseOptions(words.Skip(3));
        // Removes what it finds, so that whatever is left at the end is an unknown option.
        string? TakeOption(string name) => options.Remove(name, out string? value) ? value : null;
        pose = null;
        move = new GolferMove(words[1], Number(words[2]))
        {
            Loops = TakeOption("loop") is not null,
            FramesPerSecond = (int)Number(TakeOption("fps") ?? "30"),
            Club = TakeOption("club") is { } club ? GolferClub.Find(club) : null,
            Contact = TakeOption("meet") is { } contact ? Enum.Parse<GolferMove.BallContact>(contact, ignoreCase: true)
                : GolferMove.BallContact.None,
            Impact = Number(TakeOption("impact") ?? "0"),
            PreviousMove = TakeOption("after"),
            Golfers = TakeOption("only")?.Split(',') ?? [],
        };
        if (options.Count > 0) throw new FormatException($"unknown clip option '{options.Keys.First()}'");
        moves.Add(move);
    }

    /// <summary>
    /// "fps=60" becomes a name with a value; a word without "=", such as "loop", counts by its
    /// presence. ToDictionary throws if an option is repeated.
    /// </summary>
    static Dictionary<string, string> ParseOptions(IEnumerable<string> words) =>
        words.Select(word => word.Split('=')).ToDictionary(option => option[0], option => option.Length > 1 ? option[1] : "");

    void ReadKey(GolferMove move, string[] words, string line)
    {
        float time = Number(words[0]);
        // The margin forgives rounded times: in a clip of 1.5 seconds, 1.5005 passes and 1.51
        // doesn't.
        if (time > move.Length + 0.001f) throw new FormatException($"{words[0]} is after the end of {move.Name}");
        string rest = line[words[0].Length..].Trim();
        // Enum.TryParse also accepts numbers, hence the test for a letter. Without an easing, the
        // failed parse leaves the enum's first value, Smooth. A channel can't share its name with
        // an easing, because it would be taken for one here.
        bool hasEasing = Enum.TryParse(words[1], ignoreCase: true, out GolferKey.Easing easing) && char.IsLetter(words[1][0]);
        if (hasEasing) rest = rest[words[1].Length..];
        foreach ((GolferChannel channel, float[] values) in ReadParts(rest)) move.Add(channel, new GolferKey(time, easing, values));
    }

    /// <summary>
    /// Runs lazily, so its exceptions appear in the caller's loop, after the parts before the
    /// faulty one have been stored. In a pose, a part after "use" overrides the inserted value.
    /// </summary>
    IEnumerable<(GolferChannel Channel, float[] Values)> ReadParts(string line)
    {
        foreach (string part in line.Split('|'))
        {
            string[] words = SplitWords(part);
            if (words.Length == 0) continue;
            if (words[0] == "use")
            {
                // Hands out the pose's own arrays, which several keys may then share: nobody may
                // change them in place.
                foreach ((GolferChannel poseChannel, float[] values) in poses[words[1]]) yield return (poseChannel, values);
                continue;
            }
            GolferChannel channel = GolferChannels.Parse(words[0]);
            int count = channel.DefaultValues().Length;
            if (words.Length != count + 1) throw new FormatException($"{words[0]} takes {count} numbers");
            yield return (channel, [.. words.Skip(1).Select(Number)]);
        }
    }

    static string[] SplitWords(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
