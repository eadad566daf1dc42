namespace Plumefrolic;

/// <summary>A piece of gear that a division lends, and how it grows.</summary>
public sealed class SingleLeagueGearGroup
{
    [ExcelKey("LEAGUE_GEAR_GROUP")] public uint league_gear_group;
    [ExcelKey("TYPE")] public ITEM_TYPE type;
    [ExcelKey("START_GRADE")] public byte start_grade;
    [ExcelKey("MAIN_POW")] public uint main_pow;
    [ExcelKey("MAIN_CON")] public uint main_con;
    [ExcelKey("MAIN_IMP")] public uint main_imp;
    [ExcelKey("MAIN_MEN")] public uint main_men;
    [ExcelKey("MAIN_PUT")] public uint main_putt;
    [ExcelKey("MAX_LEVEL")] public byte max_level;

    /// <summary>Bird points from one level to the next.</summary>
    [ExcelKey("LEVEL_UP_POINT")] public uint level_up_point;
    [ExcelKey("LEVEL_UP_POW")] public uint level_up_pow;
    [ExcelKey("LEVEL_UP_CON")] public uint level_up_con;
    [ExcelKey("LEVEL_UP_IMP")] public uint level_up_imp;
    [ExcelKey("LEVEL_UP_MEN")] public uint level_up_men;
    [ExcelKey("LEVEL_UP_PUTT")] public uint level_up_putt;
    [ExcelKey("GRADE2_LEVEL")] public byte grade2_level;
    [ExcelKey("GRADE2_REWARD_RANK")] public byte grade2_reward_rank;
    [ExcelKey("GRADE2_REWARD")] public uint grade2_reward;
    [ExcelKey("GRADE3_LEVEL")] public byte grade3_level;
    [ExcelKey("GRADE3_REWARD_RANK")] public byte grade3_reward_rank;
    [ExcelKey("GRADE3_REWARD")] public uint grade3_reward;
    [ExcelKey("GRADE4_LEVEL")] public byte grade4_level;
    [ExcelKey("GRADE4_REWARD_RANK")] public byte grade4_reward_rank;
    [ExcelKey("GRADE4_REWARD")] public uint grade4_reward;
    [ExcelKey("GRADE5_LEVEL")] public byte grade5_level;
    [ExcelKey("GRADE5_REWARD_RANK")] public byte grade5_reward_rank;
    [ExcelKey("GRADE5_REWARD")] public uint grade5_reward;
    [ExcelKey("GRADE6_LEVEL")] public byte grade6_level;
    [ExcelKey("GRADE6_REWARD_RANK")] public byte grade6_reward_rank;
    [ExcelKey("GRADE6_REWARD")] public uint grade6_reward;

    /// <summary>The steps at which the gear's grade rises, the first one first.</summary>
    public IReadOnlyList<SingleGearRewardItem> RewardItems => field ??=
    [
        .. new SingleGearRewardItem[]
        {
            new(grade2_level, grade2_reward_rank, grade2_reward), new(grade3_level, grade3_reward_rank, grade3_reward),
            new(grade4_level, grade4_reward_rank, grade4_reward), new(grade5_level, grade5_reward_rank, grade5_reward),
            new(grade6_level, grade6_reward_rank, grade6_reward),
        }.Where(static step => step.RewardLevel > 0),
    ];

    public byte GradeAt(int level) => RewardItems.LastOrDefault(step => step.IsReachedBy(level))?.RewardRank ?? start_grade;

    /// <summary>Power, control, impact, mental and putting, in tenths.</summary>
    public int[] StatsAt(int level) =>
    [
        (int)(main_pow + level_up_pow * level), (int)(main_con + level_up_con * level), (int)(main_imp + level_up_imp * level),
        (int)(main_men + level_up_men * level), (int)(main_putt + level_up_putt * level),
    ];
}

/// <summary>A step of lent gear.</summary>
/// <param name="RewardRank">The grade that it reaches.</param>
/// <param name="RewardItemIdx">The gear paid at the end of the season if this is the last step reached.</param>
public sealed record SingleGearRewardItem(byte RewardLevel, byte RewardRank, uint RewardItemIdx)
{
    public bool IsReachedBy(int level) => level >= RewardLevel;
}
