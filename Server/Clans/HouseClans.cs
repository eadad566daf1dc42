using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic.Server;

/// <summary>The clans of the house players. They exist from the start, so that new players can join a clan at once.</summary>
static class HouseClans
{
    public static readonly Clan[] All =
        [.. TableRow.Read("HOUSE_CLANS").Select(static (row, i) => new Clan(i + 1, row.Text("NAME"), row.Int("OUTSIDE"), row.Int("INSIDE"),
            row.Int("JOIN_SCORE"), row.Int("FREE") != 0, row.Text("MOTTO"), ""))];

    /// <summary>House clans have the lowest IDs.</summary>
    public static bool Has(long clan) => clan <= All.Length;

    /// <summary>The positions by rank in the clan. All others are normal members.</summary>
    static readonly eCLUB_POSITION[] Positions = [MASTER, SUB_MASTER, SUB_MASTER, ACE, ACE];

    /// <summary>The own clan and position of a house player. The strongest players lead.</summary>
    public static (long Clan, eCLUB_POSITION Position) GetHome(HousePlayer player)
    {
        int rank = HousePlayers.All.Count(other => other.Clan == player.Clan
            && (other.Level, other.Number).CompareTo((player.Level, player.Number)) > 0);
        return (All.First(clan => clan.Name == player.Clan).Id, rank < Positions.Length ? Positions[rank] : MEMBER);
    }
}
