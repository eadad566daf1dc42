namespace Q4;

/// <summary>Ranked matches.</summary>
public sealed partial class MatchModeManager : Singleton<MatchModeManager>
{
    public eMATCH_STATE mMatchState;

    public eMATCH_MODE mMatchMode;

    /// <summary>All that was ever reached towards the rewards of grades.</summary>
    public uint mGradeRewardProgress;

    /// <summary>Who has given the running match up; null for nobody.</summary>
    public long? giveUpPlayerVexaKey;

    /// <summary>How the server says that the shared round has ended; null until then.</summary>
    public sGAME_NOT_GAME_RESULT? mResultInfo { get; private set; }

    public void SetServerResultData(sGAME_NOT_GAME_RESULT? result) => mResultInfo = result;

    /// <summary>Keys of the cup-in box that the last match has brought.</summary>
    public int m_nRewardCupinBoxKey;

    public readonly MatchRule mDefaultMatchRule = new();

    /// <summary>The grade of the running match: the lower one of both sides.</summary>
    public eMATCH_GRADE mCurGameGrade = eMATCH_GRADE.INVALID;

    /// <summary>All grades play alike until their rules are written.</summary>
    public MatchGradeData GetMatchGradeRule(eMATCH_GRADE grade) => CommonGrade;

    static readonly MatchGradeData CommonGrade = new();

    /// <summary>How a side stands that leads by so many holes.</summary>
    public static string GetLeadText(int holes) => holes switch
    {
        > 0 => holes + CTextData.GetText("MATCHPLAY_TEXT_033"),
        < 0 => -holes + CTextData.GetText("MATCHPLAY_TEXT_034"),
        _ => CTextData.GetText("MATCHPLAY_TEXT_035"),
    };

    /// <summary>Whether the player has come far enough for a mode.</summary>
    public bool CheckModeOpenCondition(uint condition) => mGradeRewardProgress >= condition;
}
