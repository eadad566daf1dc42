namespace Plumefrolic;

/// <summary>
/// The tour's window: where the player stands among the rivals, how long it takes, and the way to the first tee. Once the tour is over it
/// offers the reward and the next one.
/// </summary>
public sealed class UICompetition : UIPopupBase
{
    public Q4Text m_gradeText;
    public Q4Text m_courseName;
    public Q4Text m_remainTime;
    public Q4Text m_remainPlayCount;
    public Q4Text m_startText;
    public Q4Button btnStart;

    /// <summary>The player's neighbours fill these.</summary>
    public UICompetitionRankSlot[] m_rankSlots;

    static CCompetitionManager Tour => CCompetitionManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SetMain();
    }

    void SetMain()
    {
        TOUR_INFO tour = Tour.CompetitionInfo;
        int left = Tour.GetCompetitionRemainPlayCount();
        m_gradeText.text = CTextData.GetTextFormat($"TOUR_GRADE_{(eTOUR_GRADE)tour.grade}", tour.tier);
        m_courseName.TextKey = CStageData.Instance.GetStage(Tour.GetPlayingStageIndex())?.mName ?? "";
        m_remainTime.text = Tour.m_bCompetitionEnd
            ? CTextData.GetText("TOUR_END")
            : TimeManager.GetRemainTimeStringForCompetitionCount(TimeManager.Instance.GetRemainTime(tour.endTime));
        m_remainPlayCount.text = left < 0 ? "" : CTextData.GetTextFormat("TOUR_ROUNDS_LEFT", left);
        m_startText.TextKey = Tour.m_bCompetitionEnd ? "TOUR_NEXT" : "TOUR_PLAY";
        btnStart.Interactable = Tour.m_bCompetitionEnd || left != 0;
        foreach (UICompetitionRankSlot slot in m_rankSlots) slot.Object.Active = false;
        Tour.RequestRanks(ShowRanks);
    }

    void ShowRanks()
    {
        if (this == null) return; // closed before the answer came
        List<CCompetitionRankInfo> shown = Neighbours(Tour.GetCompetitionRankList(), m_rankSlots.Length);
        for (int i = 0; i < shown.Count; i++)
        {
            m_rankSlots[i].Object.Active = true;
            m_rankSlots[i].SetUI(shown[i]);
        }
    }

    /// <summary>The places around the player's; before the first round, those at the top and the player.</summary>
    static List<CCompetitionRankInfo> Neighbours(IReadOnlyList<CCompetitionRankInfo> list, int count)
    {
        if (Tour.GetCompetitionMyRankInfo() is not { } own) return [];
        if (own.notPlayed) return [.. list.Where(entry => entry != own).Take(count - 1), own];
        int place = list.TakeWhile(entry => entry != own).Count();
        return [.. list.Skip(Math.Clamp(place - count / 2, 0, Math.Max(list.Count - count, 0))).Take(count)];
    }

    void OnClickStart()
    {
        if (Tour.m_bCompetitionEnd)
        {
            CCompetitionManager.BeginNext(ShowNext);
            return;
        }
        CNetwork.Instance.GAME_REQ_SINGLE_GAME_START(0, [CharacterSlotManager.Instance.m_leaderCharacter], eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR);
    }

    void ShowNext()
    {
        Tour.m_bCompetitionEnd = false;
        if (Tour.EndReward is { } reward)
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("TOUR_REWARD", $"{reward.rankingReward.itemCount:N0}", reward.rewardExp));
        Tour.EndReward = null;
        SetMain();
    }

    void OnClickClose() => OnClose();
}
