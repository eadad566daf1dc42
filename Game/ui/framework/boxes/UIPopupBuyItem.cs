using System.Numerics;

namespace Plumefrolic;

/// <summary>Asks before something is bought, and for the amount. A lock covers the button if the player can't pay.</summary>
public sealed class UIPopupBuyItem : UIPopupBase
{
    public Image m_BuyItemIcon;
    public Q4Text m_ItemName;
    public Q4Text m_ItemDesc;

    /// <summary>The controls for the amount.</summary>
    public SceneObject m_AmountObjParent;
    public Q4Button m_Less;
    public Q4Button[] m_More = [];
    public Lettering m_AmountText;
    public SceneObject m_BuyWord;
    public Image m_BuyUseMoneyIcon;
    public Q4Text m_BuyUseMoneyPrice;

    /// <summary>The player's money, hidden for free offers.</summary>
    public SceneObject m_HaveMoney;
    public Image m_HaveMoneyIcon;
    public Q4Text m_HaveMoneyText;
    public Q4Button m_Buy;
    public SceneObject m_LockBtn;
    public SceneObject m_SaleInfoObj;
    public Q4Text m_saleInfoText;
    public SceneObject m_SalePercentageInfo;
    public Q4Text m_salePercentageText;
    public UICouponChoice m_Coupons;

    /// <summary>Shown for boxes, so that everybody can see what they may contain.</summary>
    public SceneObject m_Odds;

    /// <summary>Shown for offers with several items to choose from.</summary>
    public SceneObject m_Choices;

    /// <summary>The upper edge of the coupons: below the text, or below the controls for the amount.</summary>
    const float BelowText = 108f, BelowAmount = 250f;

    /// <summary>The lower edge of the space for coupons.</summary>
    const float Foot = 256f;

    BuyOffer? offer;
    int amount = 1;

    /// <summary>The amount that the player has chosen.</summary>
    public int AmountCount
    {
        get => amount;
        set
        {
            amount = Math.Clamp(value, 1, Math.Max(offer?.MaxAmount ?? 1, 1));
            ShowPrice();
        }
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        BuyOffer wanted = metadata!.Get<BuyOffer>("offer")!;
        offer = wanted;
        string picture = wanted.Picture != "" ? wanted.Picture : CUtil.GetRewardIconImageName(wanted.Type, wanted.Id, 0);
        UIUtil.ShowPictureLater(picture, m_BuyItemIcon);
        CUtil.SetMiniTooltipLauncher(m_BuyItemIcon.Object.Get<UIMiniTooltipLauncher>(), wanted.Type, wanted.Id);
        UIUtil.ShowItemIcon(wanted.Money, wanted.MoneyId, m_BuyUseMoneyIcon);
        UIUtil.ShowItemIcon(wanted.Money, wanted.MoneyId, m_HaveMoneyIcon);
        m_ItemName.text = wanted.Name ?? CUtil.GetItemName(wanted.Type, wanted.Id);
        m_ItemDesc.text = wanted.Desc ?? CUtil.GetItemDesc(wanted.Type, wanted.Id);
        m_AmountObjParent.Active = wanted.CanChangeAmount;
        (m_Odds.Active, m_Choices.Active) = (wanted.Type == eITEM_TYPE.LUCKYBOX, wanted.Type == eITEM_TYPE.SELECT_PACKAGE);
        MakeRoomForCoupons(wanted);
        AmountCount = wanted.Amount;
    }

    void MakeRoomForCoupons(BuyOffer wanted)
    {
        float top = wanted.CanChangeAmount ? BelowAmount : BelowText;
        if (m_Coupons.Show(wanted.BuyWithCoupon is not null && wanted.Price > 0, ShowPrice) is not (> 0f and var height)) return;
        m_Coupons.Rect.AnchoredPosition -= new Vector2(0f, top - BelowText);
        Rect.SizeDelta = Rect.SizeDelta.AddY(MathF.Max(top + height - Foot, 0f));
    }

    /// <summary>Updates the price when the player's money changes.</summary>
    protected override void OnEnabled() => CAccountLevelData.Instance.AccountInfo.OnUpdateMoneyCallback += ShowPrice;

    protected override void OnDisabled() => CAccountLevelData.Instance.AccountInfo.OnUpdateMoneyCallback -= ShowPrice;

    void ShowPrice()
    {
        if (offer is null) return;
        (long full, long owned) = ((long)offer.Price * amount, offer.Owned);
        long total = full - m_Coupons.SavingOn(full), before = offer.OldPrice > 0 ? (long)offer.OldPrice * amount : full;
        m_SaleInfoObj.Active = m_SalePercentageInfo.Active = total < before;
        m_salePercentageText.text = $"-{(total == full ? offer.Saving : 100 - (total * 100 + before - 1) / Math.Max(before, 1))}%";
        m_AmountText.Content = $"{amount}";
        m_Less.Interactable = amount > 1;
        foreach (Q4Button more in m_More) more.Interactable = amount < offer.MaxAmount;
        m_BuyUseMoneyPrice.text = total > 0 ? CUtil.GetMoneyCommaString(total) : CTextData.GetText("FREE");
        m_BuyWord.Active = m_HaveMoney.Active = m_BuyUseMoneyIcon.Transform.Parent!.Object.Active = total > 0;
        m_saleInfoText.text = CUtil.GetMoneyCommaString(before);
        m_HaveMoneyText.text = CUtil.GetMoneyCommaString(owned);
        m_LockBtn.Active = total > owned && !offer.IsSoldOut;
        m_Buy.Interactable = total <= owned && !offer.IsSoldOut;
        if (!offer.IsSoldOut) return;
        m_BuyWord.Active = m_HaveMoney.Active = m_BuyUseMoneyIcon.Transform.Parent!.Object.Active = false;
        m_BuyUseMoneyPrice.text = CTextData.GetText("TEAM_SOLD_OUT");
    }

    void Add(int more) => AmountCount = amount + more;

    public void OnClickMinusOne() => Add(-1);

    public void OnClickPlusOne() => Add(1);

    public void OnClickPlusFive() => Add(5);

    public void OnClickPlusTen() => Add(10);

    public void OnClickPlusTwenty() => Add(20);

    public void OnClickOdds()
    {
        if (offer is { } box) UIWindowManager.Instance?.ShowOdds(box.Id);
    }

    public void OnClickChoices()
    {
        if (offer is { } box) UIWindowManager.Instance?.ShowChoices(box.Id);
    }

    public void OnClickCancel() => OnClose();

    /// <summary>Closes the window first, so that a second click buys nothing more.</summary>
    public void OnClickBuy()
    {
        BuyOffer? wanted = offer;
        offer = null;
        OnClose();
        if (m_Coupons.Chosen is { } coupon) wanted?.BuyWithCoupon?.Invoke(amount, coupon);
        else wanted?.Buy(amount);
    }
}

public static class BuyItemOpener
{
    /// <param name="template">The template of another window with the same question.</param>
    public static UIPopupBuyItem? ShowBuyItemPopup(this UIWindowManager windows, BuyOffer offer,
        string template = "UIPopup_BUYITEM_CHECK") =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, template, new Metadata { { "offer", offer } }) as UIPopupBuyItem;
}
