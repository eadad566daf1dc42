namespace Plumefrolic;

/// <summary>
/// The folder for data that only applies to one server, such as unfinished rounds and seasons. Data of the local server stays untouched
/// while the player, who has the same id everywhere, plays on another server.
/// </summary>
static class ServerFolder
{
    const string RemoteFolderName = "elsewhere", RemoteSuffix = $"_{RemoteFolderName}";

    public static bool IsLocalServer => new Uri(WebDefine.CUR_URL).IsLoopback;

    public static string Current => IsLocalServer ? AppFolders.Data : Path.Combine(AppFolders.Data, RemoteFolderName);

    /// <summary>The name of a setting about the player's standing on the current server.</summary>
    public static string GetSettingKey(string name) => IsLocalServer ? name : name + RemoteSuffix;

    /// <summary>
    /// The name that the server itself uses: the same server is local on one of the player's devices and remote on another.
    /// </summary>
    public static string GetSettingName(string key) =>
        key.EndsWith(RemoteSuffix, StringComparison.Ordinal) ? key[..^RemoteSuffix.Length] : key;
}
