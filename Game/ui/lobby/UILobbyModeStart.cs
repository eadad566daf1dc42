using System.Numerics;

namespace Plumefrolic;

/// <summary>The modes against other players, as large cards side by side. A locked one shows its requirement.</summary>
public sealed class UILobbyModeStart : UIPopupBase
{
    public const string SHORTCUT_MENUMODE = "SHORTCUT_MENUMODE";

    static readonly eMENU_MODE[] Menus =
    [
        eMENU_MODE.MATCH_MODE, eMENU_MODE.SINGLE_MODE, eMENU_MODE.TEAMMATCH_MAIN, eMENU_MODE.MATCH_SWITCH_MODE, eMENU_MODE.FRIENDLYMATCH,
        eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM,
    ];

    public ScrollView m_ScrollRect;

    /// <summary>A card for each fair; the first one is the template.</summary>
    public UIRect m_Fairs;
    public UIHotTime[] m_HotTimes;

    /// <summary>The time left in the match season.</summary>
    public Q4Text m_MatchLeft;

    /// <summary>The time left in the team season, or between two seasons the time until the next one.</summary>
    public Q4Text m_TeamLeft;

    /// <summary>The state of the team season.</summary>
    public Q4Text teamMatchVariableDesc;

    SecondTicker ticker;

    /// <summary>Whether any mode is available yet.</summary>
    public static bool HasAny => Menus.Any(UIWindowManager.HasMenu);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eMENU_MODE highlightedMenu = metadata.Get(SHORTCUT_MENUMODE, eMENU_MODE.DEFAULT);
        UIRect? highlightedCard = EventModeEnterBtn.ShowAll(m_Fairs, highlightedMenu)?.Rect;
        ShowTimes();
        foreach (UIMenuButton card in m_ScrollRect.Content.Object.GetAllInChildren<UIMenuButton>())
        {
            card.m_Pointer?.Active = card.m_Menu == highlightedMenu;
            if (card.m_Menu == highlightedMenu) highlightedCard = card.Rect;
        }
        Layouts.Rebuild(m_ScrollRect.Content.Object);
        if (highlightedCard is not null) BringToMiddle(highlightedCard);
    }

    void BringToMiddle(UIRect card)
    {
        float distance = UISpace.GetCenterPixel(card).X - UISpace.GetCenterPixel(m_ScrollRect.Rect).X;
        m_ScrollRect.Offset = new Vector2(Math.Clamp(m_ScrollRect.Offset.X + distance, 0f, m_ScrollRect.Range.X), 0f);
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTimes();
    }

    void ShowTimes()
    {
        foreach (UIHotTime time in m_HotTimes) time.Refresh();
        Matches.CloseOldSeason();
        m_MatchLeft.text = CTextData.GetTextFormat("MATCH_SEASON_LEFT", Matches.GetLeftSeasonTime());
        TeamMatchManager teams = TeamMatches;
        bool isOver = teams.CheckTeamMatchFinishTime();
        m_TeamLeft.Object.Active = ModeLevelChecker.GetModeState(eMENU_MODE.TEAMMATCH_MAIN) == MODEBTN_STATE.OPEN;
        teamMatchVariableDesc.TextKey = isOver ? "TEAM_SEASON_OVER" : teams.Data.SeasonId == teams.ServerInfoData.seasonId
            ? "SEASON_IN_PROGRESS" : "SEASON_OPEN";
        m_TeamLeft.text = isOver
            ? CTextData.GetTextFormat("LOBBY_NEXT_SEASON",
                ServerClock.GetRemainTimeString(teams.GetTeamMatchSeasonTime(true), eTIME_FORMAT.BUY_REMAIN))
            : CTextData.GetTextFormat("MATCH_SEASON_LEFT",
                TeamMatchManager.GetTeamMatchRemainTimeText(teams.GetTeamMatchSeasonTime(false)));
    }

    public void OnClickBack() => OnClose();
}
