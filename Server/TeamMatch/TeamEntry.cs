namespace Plumefrolic.Server;

/// <summary>A team in the ranking of a season.</summary>
readonly record struct TeamEntry(long Player, string Name, eCHAR_TYPE Leader, int Points)
{
    const int EasiestHouse = 760, PointsALevel = 33, Luck = 70;

    /// <summary>House teams keep to what they can do, with a little luck each season.</summary>
    public static TeamEntry OfHouse(HousePlayer player, int season) => new(player.Key, player.Name, player.Golfer,
        EasiestHouse + player.Level * PointsALevel + new Random(season * 61 + player.Number).Next(-Luck, Luck + 1));
}
