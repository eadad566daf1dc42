namespace Plumefrolic.Server;

/// <summary>What a player has set up for others to see, by name.</summary>
sealed class DataSheet
{
    public Dictionary<string, string> Values { get; set; } = [];
}
