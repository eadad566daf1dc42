namespace Plumefrolic;

/// <summary>The menu of the near-pin game. The green shows the prizes: the nearer the three balls, the better the ring.</summary>
public sealed class UIMinigame : UIMenuBase
{
    public Q4Text m_textMinigameTitle;
    public Q4Text m_remainTimeMinigameMain;
    public Q4Text m_textMinigameDescription;
    public UIMinigameRankingSlot[] m_rankingSlots;
    public UIMinigameRewardInfoSlot[] m_rewardSlots;
    public Image m_imgSelectedCharacter;
    public Q4Text m_myBestRecord;
    public Q4Button m_btnStart;
    public Image m_needCurrencyIcon;
    public Q4Text m_needCurrencyText;
    public Q4Text m_ticketCountText;
    public Color m_FreeInk;

    SecondTicker ticker;
    bool m_blockStart, isRequestingSeason;

    static CNetworkInfoHelper InfoRequests => Network.networkInfoHelper;

    static int TicketCount => Inventory.GetHaveTicketCount(NearPinRound.Ticket);

    bool MustPay => NearPin.GetMinigameRemainPlayCount() < 1 && TicketCount < 1;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Refresh();
        InfoRequests.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_MINIGAME_CHECK_COUNT], SetNeedCurrencyUI);
    }

    /// <summary>The season may have changed.</summary>
    public void Refresh()
    {
        if (this == null || NearPin.GetCurrentMinigameRule() is null) return;
        m_blockStart = isRequestingSeason = false;
        Show();
        NearPin.RequestRanks(SetRankingSlots);
        NearPin.ShowLastSeasonResult();
    }

    void Show()
    {
        if (NearPin.GetCurrentMinigameRule() is not { } rule) return;
        m_textMinigameTitle.TextKey = $"MINIGAME_NAME_0{rule.id}";
        m_textMinigameDescription.TextKey = $"MINIGAME_MODE_TIP_0{rule.id}";
        int bestScore = NearPin.m_minigameInfo.bestScore;
        m_myBestRecord.text = bestScore >= SIZE_DEFINE.MAX_MINIGAME_SCORE ? "-" : UIMinigameDistanceInfo.FormatWithUnit(bestScore / 1000f);
        IReadOnlyList<MinigameReward> prizes = NearPin.GetScoreRewards();
        for (int i = 0; i < m_rewardSlots.Length; i++) m_rewardSlots[i].SetUI(prizes.ElementAtOrDefault(i));
        DrawParticipateFace();
        SetNeedCurrencyUI();
        SetRankingSlots();
    }

    void SetRankingSlots()
    {
        if (this == null) return;
        for (int i = 0; i < m_rankingSlots.Length; i++) m_rankingSlots[i].SetUI(i + 1, NearPin.RankList.ElementAtOrDefault(i));
    }

    /// <summary>Closes the profile bubbles of all other rows.</summary>
    public void InitRankingProfile(UIMinigameRankingSlot clickedRow)
    {
        foreach (UIMinigameRankingSlot row in m_rankingSlots.Where(row => row != clickedRow)) row.ShowProfileBubble(isShow: false);
    }

    void DrawParticipateFace() =>
        UIUtil.ShowGolferIcon(Golfers.GetCharacterDeck(eDeckType.minigame)[0], m_imgSelectedCharacter);

    /// <summary>Shows the price: free, a ticket, or money.</summary>
    void SetNeedCurrencyUI()
    {
        if (this == null || NearPin.GetCurrentMinigameRule() is not { } rule) return;
        int freeRounds = NearPin.GetMinigameRemainPlayCount();
        m_btnStart.Interactable = NearPin.IsMinigameOngoing() && !m_blockStart;
        m_ticketCountText.text = $"x{TicketCount:N0}";
        if (freeRounds > 0)
        {
            UIUtil.ChangeSprite("Icons/", "check", m_needCurrencyIcon);
            m_needCurrencyText.text = CTextData.GetTextFormat("MINIGAME_FREE_LEFT", freeRounds);
        }
        else if (TicketCount > 0)
        {
            UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, NearPinRound.Ticket, m_needCurrencyIcon);
            m_needCurrencyText.text = CTextData.GetText("MINIGAME_ONE_TICKET");
        }
        else
        {
            UIUtil.ShowItemIcon(rule.playCurrencyType, 0, m_needCurrencyIcon);
            m_needCurrencyText.text = CUtil.GetMoneyCommaString(NearPin.GetPaymentCurrencyAmount());
        }
        m_needCurrencyIcon.Color = freeRounds > 0 ? m_FreeInk : Color.White;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show();
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        bool isOngoing = NearPin.IsMinigameOngoing();
        m_remainTimeMinigameMain.text = isOngoing && NearPin.GetPeriodEnd() is { } end
            ? ServerClock.GetRemainTimeString(end, eTIME_FORMAT.MODE_COMMON) : CTextData.GetTextFormat("MINIGAME_MAIN_09", 0);
        if (isOngoing || isRequestingSeason || !Network.IsConnectToGameServer()) return;
        isRequestingSeason = true;
        InfoRequests.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_MINIGAME_SEASON_FINISH], static () => { },
            new PacketErrorTrigger(() => isRequestingSeason = false));
    }

    public void SetMemberChangeButton() => Windows.ShowCharacterSelectPopup(eDeckType.minigame);

    /// <summary>Opens the shop for more tickets.</summary>
    public void OnClickTickets()
    {
        if (Shop.GetShopItemFromRewardTableId(NearPinRound.Ticket) is { } tickets)
            Windows.ShowTicketBuyConfirmWindow((ushort)tickets.m_itemID);
    }

    public void OnClickPrizes() => Windows.ShowPopupMinigamePrizes();

    /// <summary>
    /// Checks with the server first. If rounds were played on another device, the new price is shown before the player pays.
    /// </summary>
    public void OnClickStartMinigame()
    {
        (int freeRounds, int paidRounds, int tickets) = (NearPin.m_minigameInfo.freePlayedCount, NearPin.m_minigameInfo.payPlayedCount,
            TicketCount);
        InfoRequests.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_MINIGAME_CHECK_COUNT], () =>
        {
            if (this == null) return;
            SetNeedCurrencyUI();
            if ((NearPin.m_minigameInfo.freePlayedCount, NearPin.m_minigameInfo.payPlayedCount, TicketCount) == (freeRounds, paidRounds,
                tickets))
                StartProcess();
            else Windows.ShowInstancePopup("MINIGAME_RENEW_01");
        });
    }

    void StartProcess()
    {
        if (NearPin.GetMinigameCourse() is { needCharacter: var neededGolfers } && Golfers.GetAllHaveCharacter().Count < neededGolfers)
        {
            UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("MATCHPLAY_TEXT_028", neededGolfers));
            return;
        }
        if (NearPin.IsCurrentMinigame10MinutesUnder()) Windows.ShowPopupMinigameRemainTimeWarning(CheckPrice);
        else CheckPrice();
    }

    void CheckPrice()
    {
        if (!MustPay)
        {
            StartMinigame();
            return;
        }
        var price = new Price(NearPin.GetCurrentMinigameRule()!.playCurrencyType, 0, NearPin.GetPaymentCurrencyAmount());
        if (Windows.CheckFunds(price)) Windows.ShowPopupMinigameSpendCurrencyWarning(price, StartMinigame);
    }

    void StartMinigame()
    {
        if (m_blockStart || !Windows.CanPlayStage(NearPin.GetMinigameCourse()?.courseIndex ?? 0)) return;
        m_blockStart = true;
        Network.GAME_REQ_SINGLE_GAME_START(NearPin.m_minigameInfo.periodKey,
            Golfers.GetCharacterDeck(eDeckType.minigame),
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME)
            .AwaitWithButtonDisabled(m_btnStart, onRefused: Refresh);
    }
}
