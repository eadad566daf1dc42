namespace Plumefrolic;

/// <summary>
/// The tour's menu. A tour begins with an announcement and ends with its three best players. In between, a panel leads to the first tee;
/// afterwards, another one shows the player's prize and leads to the next tour.
/// </summary>
public sealed class UICompetition : UIMenuBase
{
    public UICompetitionMain m_Main;
    public UICompetitionFinal m_Final;

    public enum STATE
    {
        INIT,
        START,
        MAIN,
        END,
        FINAL,
        MAX,
    }

    public STATE m_currentState { get; private set; }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        UnconfirmedRank.ShowSaved(eMENU_MODE.TOUR_MODE, Tour.CompetitionInfo.tourUniqueId);
        bool isFirstTour = metadata.Get("isFirstCompetition", false);
        RefreshRanks(isFirstTour ? STATE.START : Tour.m_bCompetitionEnd ? STATE.END : STATE.MAIN);
    }

    int latestRequest;

    /// <summary>
    /// Requests the rivals' results first, and continues even if that fails. Only the latest call continues, so that a tour ends just once.
    /// </summary>
    public void RefreshRanks(STATE next)
    {
        int thisRequest = ++latestRequest;
        if (next == STATE.END) Tour.ForgetRanks(); // places from before the end must not be used for the prize
        Tour.RequestRanks(() =>
        {
            if (this != null && thisRequest == latestRequest) SetState(next);
        });
    }

    public void SetState(STATE state)
    {
        m_currentState = state;
        m_Main.Object.Active = state == STATE.MAIN;
        m_Final.Object.Active = state == STATE.FINAL;
        switch (state)
        {
            case STATE.START:
                Windows.ShowPopupCompetitionStart();
                break;
            case STATE.MAIN:
                m_Main.SetMain();
                if (Tour.EndsSoon) Windows.ShowInstancePopup("TOUR_WARNING_REMAIN_TIME");
                break;
            case STATE.END:
                Windows.CloseMenuDependentPopups(isForceDestroy: false); // the team for a finished tour can't be changed any more
                Windows.ShowPopupCompetitionEnd();
                break;
            case STATE.FINAL:
                m_Final.SetFinal();
                break;
        }
    }
}
