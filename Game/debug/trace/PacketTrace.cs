namespace Plumefrolic;

/// <summary>
/// Records a round for testers: the messages between the game and the servers, whose turn it is, and what the game shows.
/// </summary>
static partial class PacketTrace
{
    /// <summary>In place of a player: all players, and the state sent to a player who joined a running round.</summary>
    public const long AllPlayers = 0, WaitingRoom = -999;

    const int MaxLines = 2000;

    static readonly List<(long Player, string Text)> lines = [];

    /// <summary>Changes with every line.</summary>
    public static int Version { get; private set; }

    /// <summary>The newest line comes first. The state sent to a latecomer only appears in its own list.</summary>
    public static IEnumerable<string> GetLines(long player) => lines.AsEnumerable().Reverse()
        .Where(line => player == AllPlayers ? line.Player != WaitingRoom : line.Player == player).Select(static line => line.Text);

    static void AddText(long player, string text)
    {
        DateTime now = ServerClock.GetCurrentTime();
        if (lines.Count == MaxLines) lines.RemoveAt(0);
        lines.Add((player, $"{now.Minute}:{now.Second}_{text}"));
        Version++;
    }

    static string GetName(long player) => Room.GetPlayerNameByVexaID(player);

    static string OwnName => GetName(Login.playerID);
}
