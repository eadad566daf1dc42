namespace Plumefrolic;

/// <summary>The entrance of a fair: the time left, the goods of its stall, and the way to its games.</summary>
public sealed class UI_EventModeMain : UIMenuBase
{
    /// <summary>Opens the menu at the stall.</summary>
    public const string OpensStall = nameof(OpensStall);

    const int MaxGoods = 4;

    public Image m_BgImage;
    public Lettering m_Title;
    public Q4Text m_dateInfo;
    public Q4Text m_remainTime;
    public Q4Text m_descText;
    public Image m_imgSaleMoneyType;
    public Q4Text m_cash;
    public Image m_imgSaleMoneyType2;
    public Q4Text m_cash2;

    /// <summary>One of these pictures is shown at random.</summary>
    public Image m_subImage1;
    public Image m_subImage2;

    /// <summary>The team's leader and the next golfer, who have come to see it.</summary>
    public UI_CharacterRenderTexture[] m_Guests;
    public UIRect m_shopParent;
    public Q4Button m_StartBtn;

    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EventModeSkinTable? skin = Fairs.GetCurrentSkinID();
        UIUtil.ChangeSprite("Icons/", skin?.bgImg ?? "", m_BgImage);
        m_Title.Content = CTextData.GetText(skin?.title_key ?? "").ToUpperInvariant();
        m_descText.TextKey = skin?.desc_key ?? "";
        CCashShopItemData[] goods = [.. Fairs.GetGoods().Take(MaxGoods)];
        List<UI_EventModeMainShopCell> cells = UIUtil.ResizeChildren<UI_EventModeMainShopCell>(m_shopParent, goods.Length);
        for (int i = 0; i < goods.Length; i++) cells[i].SetUI(goods[i]);
        UIUtil.ChangeSprite("Icons/", skin?.subBgImg1 ?? "", m_subImage1);
        UIUtil.ChangeSprite("Icons/", skin?.subBgImg2 ?? "", m_subImage2);
        m_subImage1.Object.Active = RandomSource.Shared.Range(1, 100) % 2 == 1;
        m_subImage2.Object.Active = !m_subImage1.Object.Active;
        eCHAR_TYPE guest = Golfers.m_leaderCharacter;
        foreach (UI_CharacterRenderTexture portrait in m_Guests)
        {
            portrait.Show(Golfers.MakeDeckInfo(guest));
            guest = Golfers.NextCharacterSlotFormal(guest);
        }
        ShowTokens();
        ShowTime();
        if (metadata.Get(OpensStall, false)) Windows.ShowEventModeShop();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        ShowTokens();
    }

    void ShowTokens() => FairTexts.ShowTokens(m_imgSaleMoneyType, m_cash, m_imgSaleMoneyType2, m_cash2);

    /// <summary>While the fair is closing, only players with a prize to collect can still enter the games.</summary>
    static bool CanEnterGames => Fairs.GetCurrentState() is var state
        && (state == eEVENTMODE_STATE.OPEN || state == eEVENTMODE_STATE.CLOSE_READY && Fairs.IsRewardReady);

    void ShowTime()
    {
        m_StartBtn.Interactable = CanEnterGames;
        FairTexts.ShowTime(m_dateInfo, m_remainTime);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        ShowTime();
    }

    public void OnClickButton()
    {
        if (CanEnterGames) Windows.ChangeMenu(Fairs.GetStageMenuMode());
    }

    /// <summary>The team's leader tells of the fair.</summary>
    public void OnClickLeader() => Windows.ShowNarrationShop();

    public void OnClickShopButton() => Windows.ShowEventModeShop();
}
