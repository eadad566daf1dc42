namespace Plumefrolic;

/// <summary>A lesson: a short round on one hole that teaches one thing, with a present for the first time.</summary>
public sealed class TutorialAct
{
    [ExcelKey("ID")] public uint mID;
    [ExcelKey("STAGE_LINK")] public uint mStageId;
    [ExcelKey("STAGE_TYPE")] public eTutorialTipStageType mLessonLevel;

    /// <summary>A text key.</summary>
    [ExcelKey("STAGE_NAME")] public string mStageName = "";

    [ExcelKey("STAGE_IMG")] public string mStageImg = "";

    /// <summary>The lesson after this one; 0 after the last.</summary>
    [ExcelKey("NEXT_STAGE")] public uint mNextStage;

    [ExcelKey("STAGE_SHOW")] public bool bIsShow;
    [ExcelKey("STAGE_OPEN")] public eMATCH_GRADE mOpenCondition;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE mRewardType;
    [ExcelKey("REWARD_VALUE")] public int mRewardValue;

    /// <summary>The golfer or caddie who explains it.</summary>
    [ExcelKey("TEACHER")] public string mTeacher = "";

    /// <summary>Whether the player has ever reached the required grade.</summary>
    public bool CheckEntryPossibleStage() => Matches.AllTimeBestGrade >= mOpenCondition;

    /// <summary>Whether the course is available. If not, the player is told to wait.</summary>
    public bool CanStart() => Windows.CanPlayStage(mStageId);

    public void Start()
    {
        if (CanStart()) BlackFade.Run(() => GameEngine.StartTutorialTipPlay(mID));
    }
}
