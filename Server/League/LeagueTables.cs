namespace Plumefrolic.Server;

/// <summary>The league's tables: divisions, rounds and rewards.</summary>
sealed class LeagueTables
{
    readonly IReadOnlyList<TableRow> divisions = TableRow.Read("SINGLE_LEAGUE_TABLE");
    readonly ILookup<int, TableRow> games = TableRow.Read("SINGLE_LEAGUE_GAME").ToLookup(row => row.Int("GAME_GROUP"));
    readonly ILookup<int, TableRow> rewards = TableRow.Read("SINGLE_LEAGUE_REWARD").ToLookup(row => row.Int("LEAGUE_REWARD_INDEX"));
    readonly IReadOnlyList<TableRow> missions = TableRow.Read("SINGLE_LEAGUE_MISSION_TABLE");
    readonly IReadOnlyList<TableRow> records = TableRow.Read("SINGLE_LEAGUE_RECORD_RANKING_TABLE");
    readonly IReadOnlyList<TableRow> treats = TableRow.Read("SINGLE_LEAGUE_BUFF_ITEM");
    readonly IReadOnlyList<TableRow> gears = TableRow.Read("SINGLE_LEAGUE_GEAR_GROUP");

    public int LastDivision => divisions.Max(row => row.Int("DIVISION_INDEX"));

    public TableRow? FindDivision(int division) => divisions.FirstOrDefault(row => row.Int("DIVISION_INDEX") == division);

    TableRow GetDivision(LeagueRecord league) => FindDivision(league.Division)!;

    public int GetGroup(LeagueRecord league, bool isPost) => league.Type == eSINGLE_LEAGUE_TYPE.POST
        ? GetDivision(league).Int("POST_POST_GAME_GROUP")
        : GetDivision(league).Int($"{league.Type}_{(isPost ? "POST" : "REGULAR")}_GAME_GROUP");

    /// <summary>The rounds that are currently available.</summary>
    public IEnumerable<TableRow> GetGames(LeagueRecord league) => games[GetGroup(league, league.State != eSINGLE_LEAGUE_STATE.REGULAR)];

    public IEnumerable<TableRow> GetRegularGames(LeagueRecord league) => league.Type == eSINGLE_LEAGUE_TYPE.POST ? []
        : games[GetGroup(league, isPost: false)];

    /// <summary>Null for a round that has been removed from the tables, although a player may still have an unfinished one.</summary>
    public TableRow? FindGame(int group, int index) => games[group].FirstOrDefault(row => row.Int("INDEX") == index);

    public int GetMembers(LeagueRecord league) =>
        GetDivision(league).Int(league.Type == eSINGLE_LEAGUE_TYPE.POST ? "FULL_POST_RANK" : $"{league.Type}_MEMBER_COUNT");

    public int GetPostRank(LeagueRecord league) => league.Type == eSINGLE_LEAGUE_TYPE.POST ? 0
        : GetDivision(league).Int($"{league.Type}_POST_RANK");

    public int GetOpenRank(LeagueRecord league) => GetDivision(league).Int("OPEN_RANK");

    public IEnumerable<Payment> GetPrize(int reward, int value)
    {
        TableRow? row = rewards[reward].FirstOrDefault(row => row.Int("MIN") <= value && value <= row.Int("MAX"));
        return row is null ? [] : [ReadPayment(row, "REWARD_TYPE_1", "REWARD_ID_1", "REWARD_COUNT_1"),
            ReadPayment(row, "REWARD_TYPE_2", "REWARD_ID_2", "REWARD_COUNT_2")];
    }

    /// <summary>The rewards for the ranks in the season, in the finals and in the cup.</summary>
    public IEnumerable<Payment> GetPrizes(LeagueRecord league)
    {
        TableRow division = GetDivision(league);
        if (league.Type == eSINGLE_LEAGUE_TYPE.POST) return GetPrize(division.Int("POST_POST_REWARD"), league.PostRank);
        TableRow[] cup = [.. GetRegularGames(league).Where(static game => game.Text("GAME_TYPE") == "COMPETITION")];
        int wonCount = cup.Count(game => GetRound(league, game)?.Rank == 1);
        bool isInCup = Array.Exists(cup, game => GetRound(league, game)?.Rank > 0);
        return
        [
            .. GetPrize(division.Int($"{league.Type}_LEAGUE_REWARD"), league.RegularRank),
            .. GetPrize(division.Int($"{league.Type}_POST_REWARD"), league.PostRank),
            .. isInCup ? GetPrize(division.Int($"{league.Type}_COMPETITION_REWARD"), cup.Length - wonCount + 1) : [],
        ];
    }

    public static LeagueRound? GetRound(LeagueRecord league, TableRow game) =>
        league.Rounds.Find(round => round.Group == game.Int("GAME_GROUP") && round.Index == game.Int("INDEX"));

    /// <summary>Whether the player has been eliminated in a round of the cup or of the finals.</summary>
    public static bool IsLost(LeagueRecord league, TableRow game) => GetRound(league, game) is { } round && game.Text("GAME_TYPE") switch
    {
        "COMPETITION" => round.Rank != 1,
        "POST" => round.Rank > game.Int("CUT_OFF"),
        _ => false,
    };

    /// <summary>The missions that can be completed in the rounds of the season.</summary>
    public IEnumerable<TableRow> GetMissions(LeagueRecord league)
    {
        HashSet<string> types = [.. GetRegularGames(league).Select(static game => game.Text("GAME_TYPE"))];
        return missions.Where(row => row.Int("DIVISION_INDEX") == league.Division && row.Text("MISSION_TYPE") switch
        {
            "EVENT_GAME" => types.Contains("EVENT"),
            "COMPETITION_RANK" => types.Contains("COMPETITION"),
            "PERFECTSHOT_COUNT" or "FIELDSKILL_USE" => types.Count > 0, // shots of the finals don't count
            _ => types.Contains("REGULAR"),
        });
    }

    public Payment MissionPrize(TableRow mission) => ReadPayment(mission, "REWARD_TYPE", "REWARD_ID", "REWARD_COUNT");

    public IEnumerable<Payment> RecordPrizes(LeagueRecord league, IEnumerable<eSINGLE_LEAGUE_RECORD_RANK_CATEGORY> heldCategories)
    {
        HashSet<int> categories = [.. heldCategories.Select(static category => (int)category)];
        return records.Where(row => row.Int("DIVISION_INDEX") == league.Division
            && categories.Contains(Array.IndexOf(RecordNames, row.Text("CATEGORY")))).Select(row =>
                ReadPayment(row, "REWARD_TYPE", "REWARD_ID", "REWARD_COUNT"));
    }

    /// <summary>Indexed by category.</summary>
    static readonly string[] RecordNames = ["AVERAGE_SCORE", "WIN_COUNT", "AVERAGE_NEARPIN", "CHIPIN_COUNT", "CHIPIN_DISTANCE",
        "PUTTING_DISTANCE"];

    /// <exception cref="Refusal">There is no such treat.</exception>
    public int PriceOfTreat(byte id) => treats.FirstOrDefault(row => row.Int("ID") == id)?.Int("CHARGE_COUNT")
        ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);

    TableRow? GetGear(LeagueRecord league) => league.Gear >= eGEAR_TYPE.MAX ? null : gears.FirstOrDefault(row =>
        row.Int("LEAGUE_GEAR_GROUP") == GetDivision(league).Int($"{league.Type}_LEAGUE_GEAR_GROUP")
            && row.Text("TYPE") == Goods.GetTableName(league.Gear));

    public int GetGearLevel(LeagueRecord league) => GetGear(league) is { } gear
        ? Math.Min(league.Rounds.Sum(static round => round.GearPoint) / gear.Int("LEVEL_UP_POINT"), gear.Int("MAX_LEVEL")) : 0;

    /// <summary>
    /// Converts the league's gear to a piece that the player owns, according to its level. Empty if the gear hasn't reached the first step.
    /// </summary>
    public IEnumerable<Payment> GearPrizes(LeagueRecord league)
    {
        if (GetGear(league) is not { } gear) return [];
        int level = GetGearLevel(league);
        return Enumerable.Range(2, 5).Where(step => gear.Int($"GRADE{step}_LEVEL") is > 0 and var requiredLevel
            && requiredLevel <= level).TakeLast(1)
            .Select(step => new Payment(eITEM_TYPE.GEAR, 1, gear.Int($"GRADE{step}_REWARD")));
    }

    static Payment ReadPayment(TableRow row, string type, string id, string count) =>
        new(Enum.Parse<eITEM_TYPE>(row.Text(type)), row.Int(count), row.Int(id));
}
