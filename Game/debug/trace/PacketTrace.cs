namespace Plumefrolic;

/// <summary>
/// Writes down for testers what happens in a round: what the game and the servers say to each other, about whose stroke, and what the game
/// shows of it.
/// </summary>
static partial class PacketTrace
{
    /// <summary>Stands for everybody, and for what was told to somebody who came into a running round.</summary>
    public const long All = 0, Waiting = -999;

    const int Most = 2000;

    static readonly List<(long Player, string Text)> lines = [];

    /// <summary>Changes with every line.</summary>
    public static int Version { get; private set; }

    /// <summary>The newest first. What was told to a latecomer is in its own list only.</summary>
    public static IEnumerable<string> Lines(long player) => lines.AsEnumerable().Reverse()
        .Where(line => player == All ? line.Player != Waiting : line.Player == player).Select(static line => line.Text);

    static void AddText(long player, string text)
    {
        DateTime now = ServerClock.GetCurrentTime();
        if (lines.Count == Most) lines.RemoveAt(0);
        lines.Add((player, $"{now.Minute}:{now.Second}_{text}"));
        Version++;
    }

    static string NameOf(long player) => Room.GetPlayerNameByVexaID(player);

    static string OwnName => NameOf(Login.playerID);
}
