namespace Plumefrolic.Server;

/// <summary>The data that a player has set for others to see, by name.</summary>
sealed class DataSheet
{
    public Dictionary<string, string> Values { get; set; } = [];
}
