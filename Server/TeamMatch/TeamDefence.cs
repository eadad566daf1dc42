namespace Plumefrolic.Server;

/// <summary>Who defends a team while its player is away.</summary>
static class TeamDefence
{
    const int Places = TeamDeck.Size * 3, LongestPar = 5;

    /// <summary>Who has never chosen sends everybody in turn, the leader first.</summary>
    public static TEAMRANKING_DEFENCE_INFO Of(Account account)
    {
        if (account.All<TEAMRANKING_DEFENCE_INFO>()[0] is { } chosen) return chosen;
        eCHAR_TYPE leader = account.Profile.Leader;
        CADDIE_INFO? caddie = account.All<CADDIE_INFO>().FirstOrDefault(caddie => caddie.equipCharSlot == (byte)leader);
        return TeamDeck.Pack(InTurn([leader, .. account.All<CHARACTER_INFO>().Select(static golfer => (eCHAR_TYPE)golfer.slotIndex).Where(golfer => golfer != leader)]),
            caddie is null ? eCADDIE_TYPE.NONE : (eCADDIE_TYPE)caddie.slotIndex);
    }

    /// <summary>Who played which hole of a stage at some time, whoever defends since: the three of each kind of holes take turns.</summary>
    public static IEnumerable<eCHAR_TYPE> At(Account account, DateTime time, int stage)
    {
        eCHAR_TYPE[] places = At(account, time);
        int[] turns = new int[Places / TeamDeck.Size];
        foreach (int par in Stages.ParsOf(stage))
        {
            int kind = Math.Clamp(LongestPar - par, 0, turns.Length - 1);
            yield return places[kind * TeamDeck.Size + turns[kind]++ % TeamDeck.Size];
        }
    }

    /// <summary>Where nobody was set, the others stepped in.</summary>
    static eCHAR_TYPE[] At(Account account, DateTime time)
    {
        TEAMRANKING_DEFENCE_INFO defence = account.The<TeamStanding>().PastDefences.Find(past => time < past.Until)?.Defence ?? Of(account);
        eCHAR_TYPE[] places = TeamDeck.Unpack(defence), others = InTurn([.. places.Where(static golfer => golfer != eCHAR_TYPE.NONE)]);
        return [.. places.Select((golfer, place) => golfer == eCHAR_TYPE.NONE ? others[place] : golfer)];
    }

    static eCHAR_TYPE[] InTurn(IReadOnlyList<eCHAR_TYPE> golfers) => [.. Enumerable.Range(0, Places).Select(place => golfers[place % golfers.Count])];

    /// <summary>How a team meets somebody: only with golfers whom he knows from his own team. For the other places, his game finds somebody.</summary>
    public static TEAMRANKING_DEFENCE_INFO Against(Account team, IReadOnlyCollection<eCHAR_TYPE> known)
    {
        TEAMRANKING_DEFENCE_INFO defence = Of(team);
        return TeamDeck.Pack([.. TeamDeck.Unpack(defence).Select(golfer => known.Contains(golfer) && team.All<CHARACTER_INFO>()[(long)golfer] is not null ? golfer : eCHAR_TYPE.NONE)],
            defence.caddieType);
    }
}
