namespace Q4;

/// <summary>Knows the gear that the league lends, and what it does in a round.</summary>
public sealed class SingleLeagueGearManager : Singleton<SingleLeagueGearManager>
{
    /// <summary>By the server's numbers.</summary>
    static readonly ITEM_TYPE[] Kinds =
        [ITEM_TYPE.WOOD, ITEM_TYPE.IRON, ITEM_TYPE.WEDGE, ITEM_TYPE.PUTTER, ITEM_TYPE.CLUB_COVER, ITEM_TYPE.CLUB_BAG, ITEM_TYPE.GOLF_BALL];

    List<SingleLeagueGearGroup> groups = [];
    List<SingleLeagueGearTable> looks = [];

    /// <summary>Null outside a season, and in seasons without lent gear.</summary>
    public SingleLeagueGearData? m_GearData { get; private set; }

    public void Parse()
    {
        groups = BinaryParser.StartLoadData<SingleLeagueGearGroup>("SINGLE_LEAGUE_GEAR_GROUP_data");
        looks = BinaryParser.StartLoadData<SingleLeagueGearTable>("SINGLE_LEAGUE_GEAR_TABLE_data");
    }

    /// <summary>What a season can lend, in the order of the bag.</summary>
    public IReadOnlyList<SingleLeagueGearGroup> GetSingleLeagueGearGroups(uint group) =>
        [.. groups.Where(row => row.league_gear_group == group).OrderBy(static row => row.type is ITEM_TYPE.GOLF_BALL
            ? ITEM_TYPE.PUTTER + 1 : row.type)];

    public SingleLeagueGearTable? FindLook(ITEM_TYPE type, byte grade) => looks.Find(row => row.grade == grade && row.type == type);

    public static eGEAR_TYPE GetServerType(ITEM_TYPE type) => (eGEAR_TYPE)Array.IndexOf(Kinds, type);

    /// <summary>Calculates the gear's bird points from the season's rounds.</summary>
    public void Refresh()
    {
        LeagueSeason season = League.m_data.Season;
        SingleLeagueGearGroup? group = season.Gear >= eGEAR_TYPE.MAX ? null : groups.Find(row => row.type == Kinds[(int)season.Gear]
            && row.league_gear_group == League.GetSingleLeagueTable(season.Division)?.GetGearGroupIndex(season.Type));
        int points = season.Regular.Values.Sum(static result => result.GearPoint);
        int previousPoints = m_GearData is { } currentGear && currentGear.GearGroup == group && currentGear.BirdPoint <= points
            ? currentGear.BirdPoint : points;
        m_GearData = group is null ? null : new SingleLeagueGearData(group, previousPoints, points);
    }

    /// <summary>The look of the lent gear if it replaces this piece in the current round; otherwise null.</summary>
    public SingleLeagueGearTable? FindLookInPlay(eCHAR_TYPE golfer, ITEM_TYPE type) => Room.IsSingleLeagueGame
        && m_GearData is { } lentGear && lentGear.GearGroup.type == type && IsSingleGearUse(golfer) ? lentGear.Look : null;

    /// <summary>Whether the lent gear replaces the golfer's own in the current round. Only the first golfer of the team gets it.</summary>
    public bool IsSingleGearUse(eCHAR_TYPE golfer) => m_GearData is not null
        && League is { IsPostSeason: false, m_data.Season.UsesGear: true }
        && League.GetCurrentSingleLeagueGame() is { league_gear_use: true }
        && (golfer == eCHAR_TYPE.NONE || Golfers.GetCharacterDeck(eDeckType.singlegame).FirstOrDefault(eCHAR_TYPE.NONE) == golfer);
}
