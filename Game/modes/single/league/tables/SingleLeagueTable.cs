namespace Plumefrolic;

/// <summary>A division of the league, and what its three kinds of season consist of.</summary>
public sealed class SingleLeagueTable
{
    [ExcelKey("DIVISION_INDEX")] public byte division_index;

    /// <summary>The last place that opens the next division.</summary>
    [ExcelKey("OPEN_RANK")] public ushort open_rank;

    /// <summary>Metres that a golfer must drive to get in.</summary>
    [ExcelKey("LIMITE_POWER")] public uint limite_power;

    /// <summary>The bonus of bird points that a round gives for the division.</summary>
    [ExcelKey("BIRD_POINT")] public int birdPoint;

    [ExcelKey("GOLD_REWARD_INFO")] public uint gold_reward_info;
    [ExcelKey("SINGLE_GEAR_REWARD_IMG")] public string gear_reward_img = "";
    [ExcelKey("SINGLE_GEAR_REWARD_DESC")][TextKey] public string gear_reard_desc = "";
    [ExcelKey("FULL_LEAGUE_GEAR_GROUP")] public uint full_league_gear_group;
    [ExcelKey("FULL_MEMBER_COUNT")] public ushort full_member_count;
    [ExcelKey("FULL_REGULAR_GAME_GROUP")] public uint full_regular_game_group;
    [ExcelKey("FULL_LEAGUE_REWARD")] public uint full_league_reward;
    [ExcelKey("FULL_COMPETITION_REWARD")] public uint full_competition_reward;
    [ExcelKey("FULL_POST_RANK")] public ushort full_post_rank;
    [ExcelKey("FULL_POST_GAME_GROUP")] public uint full_post_game_group;
    [ExcelKey("FULL_POST_REWARD")] public uint full_post_reward;
    [ExcelKey("HALF_LEAGUE_GEAR_GROUP")] public uint half_league_gear_group;
    [ExcelKey("HALF_MEMBER_COUNT")] public ushort half_member_count;
    [ExcelKey("HALF_REGULAR_GAME_GROUP")] public uint half_regular_game_group;
    [ExcelKey("HALF_LEAGUE_REWARD")] public uint half_league_reward;
    [ExcelKey("HALF_COMPETITION_REWARD")] public uint half_competition_reward;
    [ExcelKey("HALF_POST_RANK")] public ushort half_post_rank;
    [ExcelKey("HALF_POST_GAME_GROUP")] public uint half_post_game_group;
    [ExcelKey("HALF_POST_REWARD")] public uint half_post_reward;
    [ExcelKey("POST_LEAGUE_GEAR_GROUP")] public uint post_league_gear_group;
    [ExcelKey("POST_POST_GAME_GROUP")] public uint post_post_game_group;
    [ExcelKey("POST_POST_REWARD")] public uint post_post_reward;

    static T ChooseByType<T>(eSINGLE_LEAGUE_TYPE type, T full, T half, T post) where T : struct => type switch
    {
        eSINGLE_LEAGUE_TYPE.FULL => full,
        eSINGLE_LEAGUE_TYPE.HALF => half,
        eSINGLE_LEAGUE_TYPE.POST => post,
        _ => default,
    };

    /// <param name="post">Whether to return the rounds of the finals.</param>
    public uint GetGroupIndex(eSINGLE_LEAGUE_TYPE type, bool post) => post
        ? ChooseByType(type, full_post_game_group, half_post_game_group, post_post_game_group)
        : ChooseByType(type, full_regular_game_group, half_regular_game_group, post_post_game_group);

    public uint GetGearGroupIndex(eSINGLE_LEAGUE_TYPE type) =>
        ChooseByType(type, full_league_gear_group, half_league_gear_group, post_league_gear_group);

    public uint GetLeagueReward(eSINGLE_LEAGUE_TYPE type, bool post) => post
        ? ChooseByType(type, full_post_reward, half_post_reward, post_post_reward)
        : ChooseByType(type, full_league_reward, half_league_reward, post_post_reward);

    public uint GetCupLeagueReward(eSINGLE_LEAGUE_TYPE type) => ChooseByType(type, full_competition_reward, half_competition_reward, 0u);

    /// <summary>The last place that plays the finals.</summary>
    public uint GetPostRank(eSINGLE_LEAGUE_TYPE type) => ChooseByType(type, full_post_rank, half_post_rank, 0u);

    public ushort GetMemberCount(eSINGLE_LEAGUE_TYPE type) => ChooseByType(type, full_member_count, half_member_count, full_post_rank);
}
