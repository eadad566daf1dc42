namespace Plumefrolic;

/// <summary>A warning before a round of the open invitational. The round begins if the player confirms.</summary>
public sealed class UI_OpenInvitationalWarningPopup : UIPopupBase
{
    public UIRect m_deckCharacterImgs;
    public Q4Text m_warning;

    Action m_onEventStart;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_onEventStart = metadata?.Get<Action>("OnEventStart") ?? (static () => { });
        UICompetitionUtil.ShowTeam(m_deckCharacterImgs, Invitational.GetTeamWithGuest());
        m_warning.TextKey = metadata.Get("StateType", eSTATE_TYPE.FIRST_GAME) switch
        {
            eSTATE_TYPE.TIME_WARNING => "OPEN_INVI_REMAIN_TIME_1",
            eSTATE_TYPE.LOW_STATS => "INVITATIONAL_WEAKER_TEAM",
            _ => League.Guest is null ? "INVITATIONAL_FIRST_ROUND" : "INVITATIONAL_FIRST_GUEST",
        };
    }

    public void OnClickGoOn()
    {
        Invitational.SetPlayerTotalStat();
        OnClose();
        m_onEventStart();
    }

    public void OnClickClose() => OnClose();

    public enum eSTATE_TYPE
    {
        /// <summary>A player who tees off now plays the whole week.</summary>
        FIRST_GAME = 1,
        LOW_STATS = 2,
        TIME_WARNING = 3,
    }
}
