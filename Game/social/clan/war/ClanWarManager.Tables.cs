namespace Q4;

/// <content>What the tables say.</content>
public sealed partial class ClanWarManager
{
    ClanWarControlTable control = new() { m_StagePlayLimite = 3, m_shotTime = 25f };
    List<ClanWarGradeTable> grades = [];
    List<ClanWarRewardTable> rewards = [];
    List<ClanWarSeasonRewardTable> seasonRewards = [];
    List<ClanWarStageTable> stages = [];
    List<ClanWarGameBuffTable> buffs = [];

    /// <summary>Seconds that a player has for each stroke of a hole's par.</summary>
    public float ShotTime => control.m_shotTime;

    public void Parse()
    {
        if (Read<ClanWarControlTable>("CONTROL") is [var first, ..]) control = first;
        grades = Read<ClanWarGradeTable>("GRADE");
        rewards = Read<ClanWarRewardTable>("GAME_REWARD");
        seasonRewards = Read<ClanWarSeasonRewardTable>("SEASON_REWARD");
        stages = Read<ClanWarStageTable>("STAGE");
        buffs = Read<ClanWarGameBuffTable>("GAME_BUFF");
    }

    static List<T> Read<T>(string table) where T : new() => BinaryParser.StartLoadData<T>($"CLUB_WAR_{table}_TABLE_data", autoArray: true);

    /// <summary>The lowest grade first.</summary>
    public IReadOnlyList<ClanWarGradeTable> Grades => grades;

    public ClanWarGradeTable? GetGradeTable(int ladderPoint) => grades.Find(grade => ladderPoint <= grade.m_MaxLP);

    public ClanWarSeasonRewardTable? GetClanWarSeasonRewardTable(long rank) => seasonRewards.Find(reward => reward.m_RankMin <= rank && rank <= reward.m_RankMAX);

    /// <summary>What members who play together raise, as a factor.</summary>
    public float GetBuffValue(eBuffType type, int playerCount) =>
        buffs.Find(buff => buff.m_BuffType == type && buff.m_Min <= playerCount && playerCount <= buff.m_MAX)?.m_BuffValue ?? 1f;

    /// <summary>What the player would get if the game ended now: for each stage that his clan has, for its grade, and for all that it has played.</summary>
    public List<ClanWarReward> GetRewardsSoFar()
    {
        if (ClanUIInfo is not { } game) return [];
        List<ClanWarReward> found = [.. game.mapInfos.Where(map => PointsOn(map.stageId) is var (mine, theirs) && mine > theirs)
            .Select(map => stages.Find(stage => stage.m_StageGroupID == map.stageGroupId)).OfType<ClanWarStageTable>()
            .GroupBy(static stage => (stage.m_StageWinRewardType, stage.m_StageWinRewardID)).Select(static same =>
                new ClanWarReward("CLUB_WAR_SIEGE_COURSE", same.Key.m_StageWinRewardType, same.Key.m_StageWinRewardID, same.Sum(static stage => stage.m_StageWinRewardCount)))];
        if (GetGradeTable(game.ladderPoint) is { } grade) found.Add(new ClanWarReward("CLUB_WAR_GRADE", grade.m_RewardType, grade.m_reward_ID, grade.m_reward_Count));
        int played = ClanWarModifiable.myClub.totalCount - ClanWarModifiable.myClub.remainCount;
        if (rewards.Find(reward => reward.m_RewardCategory == eCLUB_WAR_GAME_REWARD_CATEGORY.USE_TICKET && reward.m_Min <= played && played <= reward.m_Max) is { } plays)
            found.Add(new ClanWarReward("CLUB_WAR_SPEND_TICKET", plays.m_rewardType, plays.m_rewardID, plays.m_MultipleValue));
        return found;
    }
}
