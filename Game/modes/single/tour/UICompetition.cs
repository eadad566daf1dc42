namespace Plumefrolic;

/// <summary>
/// The tour's menu. A tour begins with a word of welcome and ends with its best three. In between one panel leads to the first tee;
/// afterwards another tells what the player's place has brought, and leads into the next tour.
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
        UnheardPlace.Tell(eMENU_MODE.TOUR_MODE, Tour.CompetitionInfo.tourUniqueId);
        bool first = metadata.Get("isFirstCompetition", false);
        LookAtRanks(first ? STATE.START : Tour.m_bCompetitionEnd ? STATE.END : STATE.MAIN);
    }

    int look;

    /// <summary>
    /// Asks how the rivals do first, and goes on even if nobody can tell. Only the last question leads on: a tour ends once.
    /// </summary>
    public void LookAtRanks(STATE next)
    {
        int own = ++look;
        if (next == STATE.END) Tour.ForgetRanks(); // nobody is paid for a place that he had before the end
        Tour.RequestRanks(() =>
        {
            if (this != null && own == look) SetState(next);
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
                Windows.CloseMenuDependentPopups(isForceDestroy: false); // nobody chooses a team for a tour that is over
                Windows.ShowPopupCompetitionEnd();
                break;
            case STATE.FINAL:
                m_Final.SetFinal();
                break;
        }
    }
}
