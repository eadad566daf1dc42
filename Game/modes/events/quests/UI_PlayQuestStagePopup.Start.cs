namespace Plumefrolic;

/// <content>What it costs, and the way to the first tee.</content>
public sealed partial class UI_PlayQuestStagePopup
{
    public SceneObject ticketLayout;
    public SceneObject price;
    public Image priceImage;
    public Q4Text priceText;

    SecondHand clock;

    void SetTicket()
    {
        price.Active = quest.CostsTickets;
        ticketLayout.Active = quest is { CostsTickets: true, ticketType: eITEM_TYPE.EVENT_TICKET };
        normalStartButton.Interactable = quest.HasTickets;
        if (!quest.CostsTickets) return;
        UIUtil.ShowItemIcon(quest.ticketType, quest.ticketID, priceImage);
        priceText.text = $"{quest.ticketNeedAmount}";
    }

    /// <summary>Tickets come while the player looks.</summary>
    protected override void OnFrame()
    {
        if (!quest.CostsTickets || !clock.Ticks()) return;
        if (!Starts) normalStartButton.Interactable = quest.HasTickets;
    }

    public void OnGameStart()
    {
        if (Tasks.GetClosedTextKey(mode) is { } closed) Windows.ShowMessagePopup(closed, onConfirmCallback: OnClose);
        else if (!quest.HasTickets) OnBuyTicket();
        else if (!Windows.HasTeam(DeckType) || !Windows.MayPlay(quest.stageIndex)) return;
        else if (WastesPoints) Windows.ShowMessagePopupWithClose("TEAM_ACTIVITY_POINT_TEXT_3", "MODES_GO_ON", StartGame);
        else StartGame();
    }

    /// <summary>Entries come by themselves. Whatever else is missing may be sold.</summary>
    void OnBuyTicket()
    {
        if (quest.ticketType == eITEM_TYPE.EVENT_TICKET) Windows.ShowInstancePopup("EVENT_MODE_MESSAGE_3");
        else if (!Windows.MayPay(quest.Price) && CCashShop.Instance.GetShopItemFromRewardTableId(quest.ticketID) is { } offer) Windows.AskToBuy(offer);
    }

    /// <summary>The campus has no room for what the stop would bring.</summary>
    bool WastesPoints => !IsFair && !IsCleared && Dome.GetStageByPlayQuest(quest.questIndex) is { } stop
        && Campus.IsTeamActivityPointFullStack(stop.tpPoint);

    void StartGame() => Start(mode, refused: SetTicket);
}
