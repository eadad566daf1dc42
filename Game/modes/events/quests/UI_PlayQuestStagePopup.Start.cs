namespace Plumefrolic;

/// <content>The price of the task, and the start of its round.</content>
public sealed partial class UI_PlayQuestStagePopup
{
    public SceneObject ticketLayout;
    public SceneObject price;
    public Image priceImage;
    public Q4Text priceText;

    /// <summary>Shown if the player can't pay the price but can buy the tickets.</summary>
    public SceneObject m_BuyTicket;

    SecondTicker ticker;

    /// <summary>Null for fairs, whose tickets arrive automatically.</summary>
    CCashShopItemData? TicketOffer => IsFair ? null : quest.ticketID == 0 ? Shop.GetShopItemFromRewardType(quest.ticketType)
        : Shop.GetShopItemFromRewardTableId(quest.ticketID);

    void SetTicket()
    {
        price.Active = PlayQuests.CostsTickets(mode);
        ticketLayout.Active = price.Active && quest.ticketType == eITEM_TYPE.EVENT_TICKET;
        ShowAffordability();
        if (!price.Active) return;
        UIUtil.ShowItemIcon(quest.ticketType, quest.ticketID, priceImage);
        priceText.text = $"{quest.ticketNeedAmount}";
    }

    void ShowAffordability()
    {
        normalStartButton.Interactable = PlayQuests.HasTickets(mode);
        m_BuyTicket.Active = !normalStartButton.Interactable && TicketOffer is not null;
    }

    /// <summary>Tickets may arrive while the window is open.</summary>
    protected override void OnFrame()
    {
        if (price.Active && ticker.HasTicked() && !IsStarting) ShowAffordability();
    }

    public void OnGameStart()
    {
        if (PlayQuests.GetClosedTextKey(mode) is { } closedTextKey) Windows.ShowMessagePopup(closedTextKey, onConfirmCallback: OnClose);
        else if (PlayQuests.GetUnpaidTextKey(mode) is { } unpaidTextKey) Windows.ShowInstancePopup(unpaidTextKey);
        else if (!Windows.CheckTeamSize(DeckType) || !Windows.CanPlayStage(quest.stageIndex)) return;
        else if (WouldWastePoints) Windows.ShowMessagePopupWithClose("TEAM_ACTIVITY_POINT_TEXT_3", "MODES_GO_ON", StartGame);
        else StartGame();
    }

    public void OnBuyTicket()
    {
        if (TicketOffer is { } offer) Windows.AskToBuy(offer);
    }

    /// <summary>Whether the campus has no room for the points that the stop would bring.</summary>
    bool WouldWastePoints => !IsFair && !IsCleared && Dome.GetStageByPlayQuest(quest.questIndex) is { } stop
        && Campus.IsTeamActivityPointFullStack(stop.tpPoint);

    void StartGame() => RequestRound(mode, onRefused: SetTicket);
}
