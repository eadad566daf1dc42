namespace Q4;

/// <content>The league's tables.</content>
public sealed partial class SingleModeManager
{
    ILookup<uint, SingleLeagueGame> games = Array.Empty<SingleLeagueGame>().ToLookup(static _ => 0u);
    ILookup<uint, SingleLeagueReward> rewards = Array.Empty<SingleLeagueReward>().ToLookup(static _ => 0u);
    ILookup<uint, SingleLeagueRankPoint> rankPoints = Array.Empty<SingleLeagueRankPoint>().ToLookup(static _ => 0u);
    List<SingleLeagueRoundReward> roundRewards = [];
    List<SingleLeagueDefineData> constants = [];

    /// <summary>The lowest division first.</summary>
    public List<SingleLeagueTable> Divisions { get; private set; } = [];

    public List<SingleLeagueMissionData> Missions { get; private set; } = [];

    public void Parse()
    {
        LeagueGear.Parse();
        constants = BinaryParser.StartLoadData<SingleLeagueDefineData>("SINGLE_LEAGUE_DEFINE_data");
        games = BinaryParser.StartLoadData<SingleLeagueGame>("SINGLE_LEAGUE_GAME_data").ToLookup(static row => row.game_gruop);
        rewards = BinaryParser.StartLoadData<SingleLeagueReward>("SINGLE_LEAGUE_REWARD_data").ToLookup(static row =>
            row.league_reward_index);
        roundRewards = BinaryParser.StartLoadData<SingleLeagueRoundReward>("SINGLE_LEAGUE_ROUND_REWARD_data");
        Divisions = BinaryParser.StartLoadData<SingleLeagueTable>("SINGLE_LEAGUE_TABLE_data");
        rankPoints = BinaryParser.StartLoadData<SingleLeagueRankPoint>("SINGLE_LEAGUE_RANK_POINT_data").ToLookup(static row =>
            row.rank_point_index);
        Boosters = BinaryParser.StartLoadData<SingleLeagueBuffBooster>("SINGLE_LEAGUE_BUFF_ITEM_data");
        foreach (SingleLeagueBuffBooster booster in Boosters) Items.AddAbilityData(booster,
            ABILITY_SOURCE.SINGLE_LEAGUE_BUFF_ITEM);
        Missions = BinaryParser.StartLoadData<SingleLeagueMissionData>("SINGLE_LEAGUE_MISSION_TABLE_data");
    }

    public SingleLeagueTable? GetSingleLeagueTable(byte division) => Divisions.Find(row => row.division_index == division);

    /// <summary>The rounds of a group in their order.</summary>
    public IReadOnlyList<SingleLeagueGame> GetGames(uint group) => [.. games[group]];

    public uint GetRankPointAtGame(SingleLeagueGame game, uint rank)
    {
        foreach (SingleLeagueRankPoint row in rankPoints[game.rank_point])
            if (row.min <= rank && rank <= row.max) return row.point_count;
        return 0;
    }

    /// <summary>The reward for a place or a distance; null for none.</summary>
    public SingleLeagueReward? GetSingleLeagueRewardInfo(uint rewardId, int value) =>
        rewards[rewardId].FirstOrDefault(row => row.min <= value && value <= row.max);

    public IReadOnlyList<SingleLeagueReward> GetSingleLeagueRewardList(uint rewardId) => [.. rewards[rewardId]];

    /// <summary>An additional item from the rounds of a group; 0 for none.</summary>
    public int GetRoundRewardId(uint group) => roundRewards.Find(row => row.group_id == group)?.reward_id_3 ?? 0;

    public double GetDefinedValue(string key) =>
        double.TryParse(constants.Find(row => row.Type == key)?.Value, System.Globalization.CultureInfo.InvariantCulture, out double value)
            ? value : 0;
}
