namespace Plumefrolic;

/// <summary>A match has changed the player's grade: the points run from the old to the new, and the feather changes on the way.</summary>
public sealed class UI_MatchModeGradeChange : UIPopupBase
{
    /// <summary>Seconds in which a second touch still belongs to the first.</summary>
    const double TouchTime = 1;

    public float m_OpenTime = 0.7f;
    public float m_GradeChangeTime = 1.6f;
    public UI_MatchModeEmblem m_Emblem;
    public Q4Text m_GradeName;
    public Q4Text m_Description;
    public Q4Text m_Change;
    public ClipPlayer m_Motion;

    /// <summary>What the first time in a grade brings.</summary>
    public SceneObject m_FirstPrize;
    public UI_RewardItem m_FirstGold;

    sCACHE_MATCH_INFO before, now;
    float passed;
    bool hasChanged;
    double skippedAt = double.NegativeInfinity;

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        MatchModeManager matches = Matches;
        now = matches.mMatchInfo ?? new();
        before = matches.mPreviousMatchInfo ?? now;
        int gain = now.ladderPoint - before.ladderPoint;
        m_Change.text = gain > 0 ? $"+{gain}" : $"{gain}";
        m_Description.text = "";
        SoundManager.Instance?.PlayGameSE("SE_Play_result_level01", 1f);
        Show(before.grade, before.ladderPoint);
    }

    void Show(eMATCH_GRADE grade, ushort points)
    {
        m_Emblem.Init(grade, points);
        m_GradeName.text = CUtil.GetCharGradeStr(grade);
    }

    /// <summary>By the time that has passed: whoever has more points and a lower place comes to an end too.</summary>
    protected override void OnFrame()
    {
        if (hasChanged) return;
        passed += Clock.RealDelta;
        float share = Math.Clamp((passed - m_OpenTime) / m_GradeChangeTime, 0f, 1f);
        m_Emblem.Init(before.grade, (ushort)MathF.Round(before.ladderPoint + (now.ladderPoint - before.ladderPoint) * share));
        if (share >= 1f) Change();
    }

    void Change()
    {
        hasChanged = true;
        Show(now.grade, now.ladderPoint);
        m_Emblem.SetMasterRanking(Matches.m_nMyRank);
        bool up = now.grade > before.grade;
        m_Description.text = CTextData.GetText(up ? "MATCHPLAY_RESULT_01" : "MATCHPLAY_RESULT_02");
        m_Motion.Play(up ? "BADGE_OPEN" : "POPUP_OPEN");
        (int gold, Matches.FirstGradeGold) = (Matches.FirstGradeGold, 0);
        m_FirstPrize.Active = up && gold > 0;
        m_FirstGold.SetReward(eITEM_TYPE.GOLD, 0, gold, bShowItemName: false);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_level_text", 1f);
    }

    /// <summary>The back key does what a touch does.</summary>
    public override bool TouchBackButtonClose()
    {
        OnClickSkip();
        return false;
    }

    /// <summary>The first touch ends the run of the points, the next one the window, unless it is the same double touch.</summary>
    public void OnClickSkip()
    {
        if (!hasChanged)
        {
            skippedAt = Clock.RealTime;
            Change();
        }
        else if (Clock.RealTime - skippedAt > TouchTime) OnClose();
    }
}
