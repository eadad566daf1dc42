namespace Plumefrolic;

/// <summary>
/// Where the game keeps what only one server knows, like rounds that wait and seasons. What a player has begun at home stays there while he
/// plays on somebody else's server, where he is the same player.
/// </summary>
static class ServerFolder
{
    const string Elsewhere = "elsewhere", Mark = $"_{Elsewhere}";

    public static bool IsHome => new Uri(WebDefine.CUR_URL).IsLoopback;

    public static string Current => IsHome ? AppFolders.Data : Path.Combine(AppFolders.Data, Elsewhere);

    /// <summary>The name of a setting that tells how the player stands on this server, or what he has seen of that.</summary>
    public static string KeyOf(string name) => IsHome ? name : name + Mark;

    /// <summary>How the server itself keeps it: to a player it is at home on one machine, and elsewhere on his next.</summary>
    public static string NameOf(string key) => key.EndsWith(Mark, StringComparison.Ordinal) ? key[..^Mark.Length] : key;
}
