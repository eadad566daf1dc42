namespace Plumefrolic;

/// <summary>An act of the story: a round with scenes, and tasks that only count in it.</summary>
public sealed class Act
{
    /// <summary>Stands for "no act". Its steps apply to every act.</summary>
    public static readonly Act NULL = new() { mID = uint.MaxValue };

    [ExcelKey("ID")] public uint mID;
    [ExcelKey("GROUP")] public uint mGroupID;
    [ExcelKey("CHAPTER")] public uint mChapterID;
    [ExcelKey("GAME_RULE")] public eGAME_RULE mRule;
    [ExcelKey("NEED_CHARACTER")] public uint mNeedCharacterCnt;
    [ExcelKey("NEED_CHARACTER_ID")] public eCHAR_TYPE[] mNeedCharacterType = [];
    [ExcelKey("NETWORK_TYPE")] public eNETWORK_TYPE mNetType;
    [ExcelKey("ACT_TYPE")] public eACT_TYPE mActType;
    [ExcelKey("STAGE_LINK")] public uint mStageId;

    /// <summary>A text key.</summary>
    [ExcelKey("NAME")] public string mName = "";

    [ExcelKey("START_TALK_LINK")] public string mStartTalk = "";
    [ExcelKey("END_TALK_LINK")] public string mEndTalk = "";
    [ExcelKey("AI_LINK")] public uint mAIID;
    [ExcelKey("SPEND_LIMIT")] public byte spendCountLimitIndex;

    /// <summary>The group with the rewards for each round, and the one with the additional rewards for the first.</summary>
    [ExcelKey("ACT_REWARD")] public uint mRewardGroupID;
    [ExcelKey("ACT_FIRST_REWARD")] public uint mFirstRewardGroupID;

    /// <summary>The additional rewards for the first round: one for each digit, so that 0 also means one.</summary>
    [ExcelKey("REWARD_PATTERN")] public uint mRewardPatternID;

    /// <summary>The golfer who joins the team after the first round; NONE for nobody.</summary>
    [ExcelKey("UNLOCK_CHARA")] public eCHAR_TYPE mRewardCharID = eCHAR_TYPE.NONE;

    public bool bShowStory = true;

    /// <summary>The tasks for the player.</summary>
    public List<QuestData> mPlayerQuest = [];

    /// <summary>The steps at which its scenes and lessons begin.</summary>
    public readonly List<QuestData> mDramaQuest = [];

    /// <summary>Whether its round has been played to the end.</summary>
    public bool IsCompleted => mDramaQuest.Exists(static step => step is { IsDramaQuest: true, mClearConfirm: true });

    /// <summary>The current possible rewards for its round.</summary>
    public List<RewardActGroupData> GetRewards()
    {
        List<RewardActGroupData> regularRewards = GameReward.Instance.GetRewardActGroupDataList((int)mRewardGroupID);
        return IsCompleted ? regularRewards
            : [.. regularRewards.Concat(GameReward.Instance.GetRewardActGroupDataList((int)mFirstRewardGroupID))
                .DistinctBy(static reward => (reward.mType, reward.mRewardID, reward.mCount))];
    }

    /// <summary>The number of rewards for the first round, including that for every round.</summary>
    public int FirstRewardCount => $"{mRewardPatternID}".Length + 1;

    public int GetGoalCount() => mPlayerQuest.Count;

    /// <summary>The number of tasks that are permanently done.</summary>
    public int GetClearCount() => mPlayerQuest.Count(static task => task.mClearConfirm);

    public bool IsAllClear => GetClearCount() == GetGoalCount();

    public static bool HasTalk(string label) => label is not ("" or "NULL");
}
