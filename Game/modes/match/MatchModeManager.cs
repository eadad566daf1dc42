namespace Q4;

/// <summary>Ranked matches.</summary>
public sealed partial class MatchModeManager : Singleton<MatchModeManager>
{
    public eMATCH_STATE mMatchState;

    public eMATCH_MODE mMatchMode;

    /// <summary>The opponent found for the next match.</summary>
    public MatchOpponent? Opponent { get; set; }

    /// <summary>The player who has given up the current match; null if nobody has.</summary>
    public long? giveUpPlayerVexaKey;

    /// <summary>The server's notice of how the shared round has ended; null until then.</summary>
    public sGAME_NOT_GAME_RESULT? mResultInfo { get; private set; }

    /// <summary>Everybody has left the round before its end: only a watcher still sees its card.</summary>
    public bool IsAbandoned => mResultInfo is { gameResult: eRESULT.NOTPLAY };

    public void SetServerResultData(sGAME_NOT_GAME_RESULT? result) => mResultInfo = result;

    /// <summary>Keys of the cup-in box that the last match has brought.</summary>
    public int m_nRewardCupinBoxKey;

    /// <summary>The grade of the running match: the lower one of both sides.</summary>
    public eMATCH_GRADE mCurGameGrade = eMATCH_GRADE.INVALID;

    /// <summary>The text for a side's lead in holes.</summary>
    public static string GetLeadText(int holes) => holes switch
    {
        > 0 => holes + CTextData.GetText("MATCHPLAY_TEXT_033"),
        < 0 => -holes + CTextData.GetText("MATCHPLAY_TEXT_034"),
        _ => CTextData.GetText("MATCHPLAY_TEXT_035"),
    };
}
