namespace Q4;

/// <content>The tables for clan wars.</content>
public sealed partial class ClanWarManager
{
    ClanWarControlTable control = new() { m_StagePlayLimite = 3, m_shotTime = 25f };
    List<ClanWarGradeTable> grades = [];
    List<ClanWarRewardTable> rewards = [];
    List<ClanWarSeasonRewardTable> seasonRewards = [];
    List<ClanWarStageTable> stages = [];
    List<ClanWarGameBuffTable> buffs = [];
    List<ClanWarMapInfoTable> mapPlaces = [];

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
        mapPlaces = Read<ClanWarMapInfoTable>("MAP_INFO");
    }

    static List<T> Read<T>(string table) where T : new() => BinaryParser.StartLoadData<T>($"CLUB_WAR_{table}_TABLE_data", autoArray: true);

    /// <summary>The lowest grade first.</summary>
    public IReadOnlyList<ClanWarGradeTable> Grades => grades;

    public ClanWarGradeTable? GetGradeTable(int ladderPoint) => grades.Find(grade => ladderPoint <= grade.m_MaxLP);

    /// <summary>The reward for winning a stage.</summary>
    public ClanWarStageTable? GetStageTableData(int group) => stages.Find(stage => stage.m_StageGroupID == group);

    /// <summary>
    /// The limit for consumable items on a stage. It also applies when the player returns to a round after a restart, or leaves the clan
    /// during it.
    /// </summary>
    public byte GetSpendLimit(uint stageID) => stages.Find(stage => stage.m_StageIDs.Contains((int)stageID))?.m_SpendLimit ?? 0;

    /// <summary>The stage of the current game at a flag of the map, or null.</summary>
    public CLUB_WAR_MAP? FindStageAtFlag(int flag) => ClanUIInfo?.mapInfos.Find(map =>
        CStageData.Instance.GetStage((uint)map.stageId) is { } stage
            && mapPlaces.Exists(place => place.m_CourseInfo == stage.mImageID && place.m_MapInfo == flag));

    public ClanWarSeasonRewardTable? GetClanWarSeasonRewardTable(long rank) =>
        seasonRewards.Find(reward => reward.m_RankMin <= rank && rank <= reward.m_RankMAX);

    /// <summary>The bonus for members who play together, as a factor.</summary>
    public float GetBuffValue(eBuffType type, int playerCount) =>
        buffs.Find(buff => buff.m_BuffType == type && buff.m_Min <= playerCount && playerCount <= buff.m_MAX)?.m_BuffValue ?? 1f;

    /// <summary>
    /// The rewards if the game ended now: for each stage that the clan leads, for its grade, for its current result, and for everything
    /// that it has played.
    /// </summary>
    public List<ClanWarReward> GetRewardsSoFar()
    {
        if (ClanUIInfo is not { } game) return [];
        List<ClanWarReward> result = [.. game.mapInfos.Where(map => GetStagePoints(map.stageId) is var (mine, theirs) && mine > theirs)
            .Select(map => GetStageTableData(map.stageGroupId)).OfType<ClanWarStageTable>()
            .GroupBy(static stage => (stage.m_StageWinRewardType, stage.m_StageWinRewardID)).Select(static sameRewards =>
                new ClanWarReward("CLUB_WAR_SIEGE_COURSE", sameRewards.Key.m_StageWinRewardType, sameRewards.Key.m_StageWinRewardID,
                    sameRewards.Sum(static stage => stage.m_StageWinRewardCount)))];
        if (GetGradeTable(game.ladderPoint) is { } grade)
            result.Add(new ClanWarReward("CLUB_WAR_GRADE", grade.m_RewardType, grade.m_reward_ID, grade.m_reward_Count));
        int playedCount = ClanWarModifiable.myClub.totalCount - ClanWarModifiable.myClub.remainCount;
        int[] leads = [.. game.mapInfos.Select(map => GetStagePoints(map.stageId) is var (mine, theirs) ? Math.Sign(mine - theirs) : 0)];
        AddWarReward("CLUB_WAR_OUTCOME", eCLUB_WAR_GAME_REWARD_CATEGORY.CLUB_WAR_RESULT, leads.Sum() < 0 ? 2 : 1);
        AddWarReward("CLUB_WAR_WIN_STAGES", eCLUB_WAR_GAME_REWARD_CATEGORY.WIN_STAGE_GET, leads.Count(static lead => lead > 0));
        AddWarReward("CLUB_WAR_SPEND_TICKET", eCLUB_WAR_GAME_REWARD_CATEGORY.USE_TICKET, playedCount);
        return result;

        void AddWarReward([TextKey] string source, eCLUB_WAR_GAME_REWARD_CATEGORY category, int amount)
        {
            if (rewards.Find(reward => reward.m_RewardCategory == category && reward.m_Min <= amount
                && amount <= reward.m_Max) is not { } row) return;
            int factor = row.m_MultipleType == eCLUB_WAR_GAME_REWARD_MULTIPLE_TYPE.REWARD_MULTIPLE ? amount : 1;
            result.Add(new ClanWarReward(source, row.m_rewardType, row.m_rewardID, row.m_MultipleValue * factor));
        }
    }
}
