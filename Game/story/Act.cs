namespace Plumefrolic;

/// <summary>One act of the story: a round with something to tell, and tasks that only count in it.</summary>
public sealed class Act
{
    /// <summary>Stands for "no act". Steps that belong to it hold in every act.</summary>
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

    /// <summary>The group of which each round brings something, and that of which the first one brings something more.</summary>
    [ExcelKey("ACT_REWARD")] public uint mRewardGroupID;
    [ExcelKey("ACT_FIRST_REWARD")] public uint mFirstRewardGroupID;

    /// <summary>What a great first round brings: one thing for each digit. 0 for a usual one, which brings one.</summary>
    [ExcelKey("REWARD_PATTERN")] public uint mRewardPatternID;

    /// <summary>Who joins the player's team after the first round, if anybody.</summary>
    [ExcelKey("UNLOCK_CHARA")] public eCHAR_TYPE mRewardCharID = eCHAR_TYPE.NONE;

    public bool bShowStory = true;

    /// <summary>What the player is asked to do in it.</summary>
    public List<QuestData> mPlayerQuest = [];

    /// <summary>Where its scenes and lessons begin.</summary>
    public readonly List<QuestData> mDramaQuest = [];

    /// <summary>Its round has been played to the end.</summary>
    public bool IsTold => mDramaQuest.Exists(static step => step is { IsDramaQuest: true, mClearConfirm: true });

    /// <summary>What its round may bring now.</summary>
    public List<RewardActGroupData> GetRewards()
    {
        List<RewardActGroupData> always = GameReward.Instance.GetRewardActGroupDataList((int)mRewardGroupID);
        return IsTold ? always : [.. always.Concat(GameReward.Instance.GetRewardActGroupDataList((int)mFirstRewardGroupID))
            .DistinctBy(static reward => (reward.mType, reward.mRewardID, reward.mCount))];
    }

    /// <summary>How many things the first round brings, with that of every round.</summary>
    public int FirstRewardCount => $"{mRewardPatternID}".Length + 1;

    public int GetGoalCount() => mPlayerQuest.Count;

    /// <summary>The tasks that are done for good.</summary>
    public int GetClearCount() => mPlayerQuest.Count(static task => task.mClearConfirm);

    public bool IsAllClear => GetClearCount() == GetGoalCount();

    public static bool HasTalk(string label) => label is not ("" or "NULL");
}
