namespace Plumefrolic.Server;

/// <summary>
/// The house players, whom all players meet as long as there are few others. Every feature uses the same list, so the leader of a ranking
/// can also become a friend.
/// </summary>
static class HousePlayers
{
    public static readonly HousePlayer[] All = [.. TableRow.Read("HOUSE_PLAYERS").Select(static (row, number) => new HousePlayer(number,
        row.Text("NAME"), Enum.Parse<eCHAR_TYPE>(row.Text("GOLFER")), row.Int("LEVEL"), Enum.Parse<Temperament>(row.Text("TEMPER")),
        row.Text("CLAN")))];

    static readonly Dictionary<string, HousePlayer> ByName =
        All.ToDictionary(static player => player.Name, StringComparer.OrdinalIgnoreCase);

    /// <summary>Null for a real player.</summary>
    public static HousePlayer? Find(long key) => HouseKey.NumberOf(key) is { } number && number < All.Length ? All[number] : null;

    public static HousePlayer? Find(string name) => ByName.GetValueOrDefault(name);
}
