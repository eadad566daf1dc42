namespace Q4;

/// <summary>Ranked matches.</summary>
public sealed partial class MatchModeManager : Singleton<MatchModeManager>
{
    public eMATCH_STATE mMatchState;
    public eMATCH_MODE mMatchMode;

    /// <summary>All that was ever reached towards the rewards of grades.</summary>
    public uint mGradeRewardProgress;

    public readonly MatchRule mDefaultMatchRule = new();

    /// <summary>The grade of the running match: the lower one of both sides.</summary>
    public eMATCH_GRADE mCurGameGrade = eMATCH_GRADE.INVALID;

    /// <summary>All grades play alike until their rules are written.</summary>
    public MatchGradeData GetMatchGradeRule(eMATCH_GRADE grade) => CommonGrade;

    static readonly MatchGradeData CommonGrade = new();

    /// <summary>Whether the player has come far enough for a mode.</summary>
    public bool CheckModeOpenCondition(uint condition) => mGradeRewardProgress >= condition;
}
