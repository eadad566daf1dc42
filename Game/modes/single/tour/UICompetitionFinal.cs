namespace Plumefrolic;

/// <summary>After a tour: the player's place and what it has brought, then the tier of the next one.</summary>
public sealed class UICompetitionFinal : Component
{
    public SceneObject m_uiResult;
    public SceneObject noResultInfoText;
    public SceneObject resultInfo;
    public SceneObject trophyObject;
    public Lettering resultRankText;
    public Q4Text resultScoreText;
    public Lettering totalGoldText;
    public Lettering totalExpText;
    public UICharacterExpInfo uiCharacterExpInfo;

    public SceneObject m_uiTierUp;
    public Q4Text tierUpMessage;

    /// <summary>The missing requirement for a higher tier, independent of the place.</summary>
    public Q4Text tierUpTipMessage;
    public Image preGradeImg;
    public Image curGradeImg;
    public Q4Text preGradeText;
    public Q4Text curGradeText;

    public Q4Button btnNext;

    /// <summary>Opens the full ranking.</summary>
    public SceneObject m_ListButton;

    CCompetitionRankInfo[] ranks = [];
    TOUR_INFO ended;

    ePANEL_STATE m_panelState;

    public enum ePANEL_STATE
    {
        NONE,
        RESULT,
        TIERUP,
        END,
    }

    /// <summary>Shows the result of the finished tour, and requests the next one.</summary>
    public void SetFinal()
    {
        ended = Tour.CompetitionInfo;
        Tour.SetRankChangeLocalData();
        ranks = [.. Tour.GetCompetitionRankList()]; // the next tour has others
        CCompetitionRankInfo own = Tour.GetCompetitionMyRankInfo() ?? Tour.CreateMyCompetitionRankInfo();
        ShowResult(own);
        SetPanelState(ePANEL_STATE.RESULT);
        btnNext.Interactable = false;
        if (own is { notPlayed: false, rank: > 0 }) UnconfirmedRank.Keep(eMENU_MODE.TOUR_MODE, ended.tourUniqueId,
            CTextData.GetTextFormat("INVITATIONAL_OVER_GOLD", own.rank, own.prizeGold, own.prizeExp));
        CCompetitionManager.BeginNext(OnAnsTourStart, OnErrTourStart);
    }

    /// <param name="own">Has no rank if the rivals' results couldn't be requested.</param>
    void ShowResult(CCompetitionRankInfo own)
    {
        bool played = !own.notPlayed;
        resultInfo.Active = played;
        noResultInfoText.Active = !played;
        m_ListButton.Active = ranks.Length > 0;
        if (!played) return;
        trophyObject.Active = own.rank == 1;
        resultRankText.Content = own.rank > 0 ? $"{own.rank}" : "-";
        resultScoreText.text = CTextData.GetTextFormat("TOUR_SCORE", CUtil.GetParText(own.tourScore), own.birdPoint);
        totalGoldText.Content = totalExpText.Content = "-";
    }

    void OnAnsTourStart()
    {
        if (this == null) return; // the player has left before seeing the prize
        UnconfirmedRank.Forget(eMENU_MODE.TOUR_MODE);
        if (Tour.EndReward is { } reward)
        {
            totalGoldText.Content = $"+{reward.rankingReward.itemCount:N0}";
            totalExpText.Content = $"+{reward.rewardExp:N0}";
            eCHAR_TYPE[] team = [.. ended.charDeck.Take(ended.charCnt).Select(golfer => (eCHAR_TYPE)golfer)];
            if (reward.rewardExp > 0) uiCharacterExpInfo.StartRoutine(uiCharacterExpInfo.SetUICompetitionFinal(team, reward.rewardExp));
        }
        ShowTiers(ended, Tour.CompetitionInfo);
        btnNext.Interactable = true;
    }

    void OnErrTourStart()
    {
        UnconfirmedRank.Forget(eMENU_MODE.TOUR_MODE);
        if (this != null) UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.LOBBY);
    }

    /// <summary>The smaller number is the higher tier.</summary>
    void ShowTiers(TOUR_INFO before, TOUR_INFO now)
    {
        int climbed = (now.grade, -now.tier).CompareTo((before.grade, -before.tier));
        tierUpMessage.TextKey = climbed > 0 ? "TOUR_RESULT_PROMOTION" : climbed < 0 ? "TOUR_RESULT_DEMOTE" : "TOUR_RESULT_KEEPING";
        tierUpTipMessage.text = Tour.CheckTierUpByMatchProgress((eTOUR_GRADE)before.grade, before.tier) ? ""
            : Tour.GetTierUpTip((eTOUR_GRADE)before.grade, before.tier);
        UICompetitionUtil.DrawGrade(preGradeImg, (eTOUR_GRADE)before.grade);
        UICompetitionUtil.DrawGrade(curGradeImg, (eTOUR_GRADE)now.grade);
        preGradeText.text = UICompetitionUtil.GetGradeTierText(before);
        curGradeText.text = UICompetitionUtil.GetGradeTierText(now);
    }

    public void SetPanelState(ePANEL_STATE state)
    {
        m_panelState = state;
        m_uiResult.Active = state == ePANEL_STATE.RESULT;
        m_uiTierUp.Active = state == ePANEL_STATE.TIERUP;
        if (state != ePANEL_STATE.END) return;
        Tour.m_bCompetitionEnd = false;
        UIWindowManager.Instance?.GetMenu<UICompetition>()?.SetState(UICompetition.STATE.START);
    }

    public void RankButtonAction() =>
        Windows.ShowPopupCompetitionRank(ranks, (eTOUR_GRADE)ended.grade, ended.tier, UICompetition.STATE.FINAL);

    public void RestartCompetitionButtonAction() =>
        SetPanelState(m_panelState == ePANEL_STATE.RESULT ? ePANEL_STATE.TIERUP : ePANEL_STATE.END);
}
