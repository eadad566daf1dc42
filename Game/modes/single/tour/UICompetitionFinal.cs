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
    TOUR_INFO endedTour;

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
        endedTour = Tour.CompetitionInfo;
        Tour.SetRankChangeLocalData();
        ranks = [.. Tour.GetCompetitionRankList()]; // the next tour has others
        CCompetitionRankInfo ownEntry = Tour.GetCompetitionMyRankInfo() ?? Tour.CreateMyCompetitionRankInfo();
        ShowResult(ownEntry);
        SetPanelState(ePANEL_STATE.RESULT);
        btnNext.Interactable = false;
        if (ownEntry is { notPlayed: false, rank: > 0 }) UnconfirmedRank.Save(eMENU_MODE.TOUR_MODE, endedTour.tourUniqueId,
            CTextData.GetTextFormat("INVITATIONAL_OVER_GOLD", ownEntry.rank, ownEntry.prizeGold, ownEntry.prizeExp));
        CCompetitionManager.StartNextTour(OnAnsTourStart, OnErrTourStart);
    }

    /// <param name="ownEntry">Has no rank if the rivals' results couldn't be requested.</param>
    void ShowResult(CCompetitionRankInfo ownEntry)
    {
        bool hasPlayed = !ownEntry.notPlayed;
        resultInfo.Active = hasPlayed;
        noResultInfoText.Active = !hasPlayed;
        m_ListButton.Active = ranks.Length > 0;
        if (!hasPlayed) return;
        trophyObject.Active = ownEntry.rank == 1;
        resultRankText.Content = ownEntry.rank > 0 ? $"{ownEntry.rank}" : "-";
        resultScoreText.text = CTextData.GetTextFormat("TOUR_SCORE", CUtil.GetParText(ownEntry.tourScore), ownEntry.birdPoint);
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
            eCHAR_TYPE[] team = [.. endedTour.charDeck.Take(endedTour.charCnt).Select(golfer => (eCHAR_TYPE)golfer)];
            if (reward.rewardExp > 0) uiCharacterExpInfo.StartRoutine(uiCharacterExpInfo.SetUICompetitionFinal(team, reward.rewardExp));
        }
        ShowTiers(endedTour, Tour.CompetitionInfo);
        btnNext.Interactable = true;
    }

    void OnErrTourStart()
    {
        UnconfirmedRank.Forget(eMENU_MODE.TOUR_MODE);
        if (this != null) UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.LOBBY);
    }

    /// <summary>The smaller number is the higher tier.</summary>
    void ShowTiers(TOUR_INFO previousTour, TOUR_INFO currentTour)
    {
        int tierChange = (currentTour.grade, -currentTour.tier).CompareTo((previousTour.grade, -previousTour.tier));
        tierUpMessage.TextKey = tierChange > 0 ? "TOUR_RESULT_PROMOTION" : tierChange < 0 ? "TOUR_RESULT_DEMOTE" : "TOUR_RESULT_KEEPING";
        tierUpTipMessage.text = Tour.CheckTierUpByMatchProgress((eTOUR_GRADE)previousTour.grade, previousTour.tier) ? ""
            : Tour.GetTierUpTip((eTOUR_GRADE)previousTour.grade, previousTour.tier);
        UICompetitionUtil.DrawGrade(preGradeImg, (eTOUR_GRADE)previousTour.grade);
        UICompetitionUtil.DrawGrade(curGradeImg, (eTOUR_GRADE)currentTour.grade);
        preGradeText.text = UICompetitionUtil.GetGradeTierText(previousTour);
        curGradeText.text = UICompetitionUtil.GetGradeTierText(currentTour);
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
        Windows.ShowPopupCompetitionRank(ranks, (eTOUR_GRADE)endedTour.grade, endedTour.tier, UICompetition.STATE.FINAL);

    public void RestartCompetitionButtonAction() =>
        SetPanelState(m_panelState == ePANEL_STATE.RESULT ? ePANEL_STATE.TIERUP : ePANEL_STATE.END);
}
