namespace Plumefrolic;

/// <summary>A lesson: a short round that teaches one thing.</summary>
public sealed class TutorialAct
{
    [ExcelKey("ID")] public uint mID;
    [ExcelKey("STAGE_LINK")] public uint mStageID;
    [ExcelKey("STAGE_NAME"), TextKey] public string mStageName = "";
    [ExcelKey("STAGE_IMG")] public string mStageImg = "";

    /// <summary>The lesson that follows; 0 for none.</summary>
    [ExcelKey("NEXT_STAGE")] public uint mNextStage;

    /// <summary>The grade in ranked matches that opens it.</summary>
    [ExcelKey("STAGE_OPEN")] public eMATCH_GRADE mOpenCondition;

    /// <summary>What the first success brings.</summary>
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE mRewardType;
    [ExcelKey("REWARD_VALUE")] public int mRewardValue;

    public bool CheckEntryPossibleStage() =>
        (MatchModeManager.Instance.mMatchInfo?.allTimeBestGrade ?? eMATCH_GRADE.TRAINEE) >= mOpenCondition;
}
