namespace Plumefrolic.Server;

/// <summary>The golfers who defend a team while its player is away.</summary>
static class TeamDefence
{
    const int GolferCount = TeamDeck.Size * 3;

    /// <summary>The golfers' stamina, by level.</summary>
    static readonly IReadOnlyList<TableRow> LevelRows = TableRow.Read("CHARACTERLEVEL_TABLE");

    /// <summary>If the player has never chosen a defence, all golfers take turns, the leader first.</summary>
    public static TEAMRANKING_DEFENCE_INFO Of(Account account)
    {
        if (account.All<TEAMRANKING_DEFENCE_INFO>()[0] is { } defence) return defence;
        eCHAR_TYPE leader = account.Profile.Leader;
        CADDIE_INFO? caddie = account.All<CADDIE_INFO>().FirstOrDefault(caddie => caddie.equipCharSlot == (byte)leader);
        return TeamDeck.Pack(
            Repeat([leader, .. account.All<CHARACTER_INFO>()
                .Select(static golfer => (eCHAR_TYPE)golfer.slotIndex).Where(golfer => golfer != leader)]),
            caddie is null ? eCADDIE_TYPE.NONE : (eCADDIE_TYPE)caddie.slotIndex);
    }

    /// <summary>The golfers who defended the holes of a stage at the given time. Empty places are filled with the others.</summary>
    public static IReadOnlyList<eCHAR_TYPE> At(Account account, DateTime time, int stage, TeamHoleCosts costs)
    {
        eCHAR_TYPE[] golfers =
            TeamDeck.Unpack(account.Get<TeamStanding>().PastDefences.Find(past => time < past.Until)?.Defence ?? Of(account));
        eCHAR_TYPE[] others = [.. golfers.Where(static golfer => golfer != eCHAR_TYPE.NONE).Distinct()];
        var lineup =
            new TeamLineup(Stages.GetPars(stage), costs,
                others.Select(golfer => KeyValuePair.Create(golfer, GetStrength(account, golfer))));
        lineup.FillForDefence(golfers, others);
        return lineup.Deck;
    }

    static int GetStrength(Account account, eCHAR_TYPE golfer) => (account.All<CHARACTER_INFO>()[(long)golfer]?.level ?? 1) is var level
        ? LevelRows.First(row => level <= row.Int("LEVEL_MAX")).Int("STAMINA_VALUE") : 0;

    static eCHAR_TYPE[] Repeat(IReadOnlyList<eCHAR_TYPE> golfers) =>
        [.. Enumerable.Range(0, GolferCount).Select(index => golfers[index % golfers.Count])];

    /// <summary>
    /// The defence that a certain player meets: only golfers whom this player also owns. For the other places, the player's game finds
    /// somebody.
    /// </summary>
    public static TEAMRANKING_DEFENCE_INFO MeetingPlayer(Account team, IReadOnlyCollection<eCHAR_TYPE> ownedGolfers)
    {
        TEAMRANKING_DEFENCE_INFO defence = Of(team);
        return TeamDeck.Pack([.. TeamDeck.Unpack(defence)
            .Select(golfer => ownedGolfers.Contains(golfer) && team.All<CHARACTER_INFO>()[(long)golfer] is not null ? golfer
                : eCHAR_TYPE.NONE)],
            defence.caddieType);
    }
}
