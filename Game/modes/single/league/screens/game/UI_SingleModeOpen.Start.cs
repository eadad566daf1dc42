namespace Plumefrolic;

/// <content>The price of a round, and its start.</content>
public sealed partial class UI_SingleModeOpen
{
    int TriesLeft
    {
        get
        {
            int tryCount = LeagueData.GetTryCount(m_curSingleGame.game_index);
            bool isClosed = m_curSingleGame.game_type == eSINGLE_GAME_TYPE.COMPETITION && LeagueData.Season.HasLeftCup
                || IsNearPin && tryCount > 0 || LeagueData.IsPostSeasonComplete();
            return isClosed ? 0 : m_curSingleGame.MaxTries - tryCount;
        }
    }

    /// <summary>
    /// The free tries left after the next one. In the finals there may be no further try, because a bad result ends the season at once.
    /// </summary>
    int FreeTriesAfterNext =>
        IsNearPin || LeagueData.PostSeasonMode ? 0 : m_curSingleGame.free_play - LeagueData.GetTryCount(m_curSingleGame.game_index) - 1;

    /// <summary>0 for free tries; after those the price rises.</summary>
    uint Price => m_curSingleGame.GetChargeCount(LeagueData.GetTryCount(m_curSingleGame.game_index) - m_curSingleGame.free_play);

    bool IsAffordable => Account.GetMoneyByType(m_curSingleGame.charge_type, -1) >= Price;

    void ShowStart()
    {
        SINGLE_MAIN_ITEM_STATE state = LeagueData.GetState(m_curSingleGame);
        bool isOpen = state != SINGLE_MAIN_ITEM_STATE.NOT_OPEN && TriesLeft > 0;
        m_StartText.TextKey = state == SINGLE_MAIN_ITEM_STATE.COMPLETE ? "SINGLEMODE_068" : "SINGLEMODE_028";
        m_StartButton.Interactable = isOpen && IsAffordable;
        bool isFree = Price == 0;
        UIUtil.ChangeSprite("Icons/", isFree ? "check" : "coin", m_CostIcon);
        m_CostIcon.Color = isFree ? LeagueColors.Mint : Color.White;
        m_CostIcon.Object.Active = isOpen;
        m_Cost.text = state switch
        {
            SINGLE_MAIN_ITEM_STATE.NOT_OPEN => LeagueTexts.OpeningCondition(m_curSingleGame),
            _ when !isOpen => CTextData.GetText("LEAGUE_NO_TRIES"),
            _ when !isFree => $"{Price:N0}",
            _ when FreeTriesAfterNext > 0 => CTextData.GetTextFormat("LEAGUE_FREE", FreeTriesAfterNext),
            _ => CTextData.GetText("LEAGUE_FREE_LAST"),
        };
        m_Cost.KeepsColorWhenDisabled = isOpen && !IsAffordable;
        m_Cost.Color = m_Cost.KeepsColorWhenDisabled ? LeagueColors.Coral : LeagueColors.Ink;
    }

    public void OnClickStart()
    {
        if (League.Guest is null && !Windows.CheckTeamSize(eDeckType.singlegame) || !Windows.CanPlayStage(stage.mID)
            || !IsNearPin && !Inventory.CheckRoomForGear()) return;
        OpponentSearch.Begin();
        League.FindOpponents(m_curSingleGame, Start);
    }

    void Start()
    {
        OpponentSearch.End();
        if (this == null) return;
        isLeaving = true;
        Network.GAME_REQ_SINGLE_LEAGUE_GAME_START(m_curSingleGame, League.GetTeam(m_curSingleGame))
            .AwaitWithButtonDisabled(m_StartButton, onRefused: OnStartRefused);
    }

    void OnStartRefused()
    {
        isLeaving = false;
        Refresh();
    }

    /// <summary>The treats are reset, because they are chosen for this round only. A friend's golfer stays until it has played.</summary>
    public override void OnExit()
    {
        League.ResetBuffBoosterState();
        base.OnExit();
    }
}
