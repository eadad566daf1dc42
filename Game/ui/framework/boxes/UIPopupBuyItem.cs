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
    const float CouponTopBelowText = 108f, CouponTopBelowAmount = 250f;

    /// <summary>The lower edge of the space for coupons.</summary>
    const float CouponBottom = 256f;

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
        BuyOffer newOffer = metadata!.Get<BuyOffer>("offer")!;
        offer = newOffer;
        string picture = newOffer.Picture != "" ? newOffer.Picture : CUtil.GetRewardIconImageName(newOffer.Type, newOffer.Id, 0);
        UIUtil.ShowPictureLater(picture, m_BuyItemIcon);
        CUtil.SetMiniTooltipLauncher(m_BuyItemIcon.Object.Get<UIMiniTooltipLauncher>(), newOffer.Type, newOffer.Id);
        UIUtil.ShowItemIcon(newOffer.Money, newOffer.MoneyId, m_BuyUseMoneyIcon);
        UIUtil.ShowItemIcon(newOffer.Money, newOffer.MoneyId, m_HaveMoneyIcon);
        m_ItemName.text = newOffer.Name ?? CUtil.GetItemName(newOffer.Type, newOffer.Id);
        m_ItemDesc.text = newOffer.Desc ?? CUtil.GetItemDesc(newOffer.Type, newOffer.Id);
        m_AmountObjParent.Active = newOffer.CanChangeAmount;
        (m_Odds.Active, m_Choices.Active) = (newOffer.Type == eITEM_TYPE.LUCKYBOX, newOffer.Type == eITEM_TYPE.SELECT_PACKAGE);
        MakeRoomForCoupons(newOffer);
        AmountCount = newOffer.InitialAmount;
    }

    void MakeRoomForCoupons(BuyOffer newOffer)
    {
        float top = newOffer.CanChangeAmount ? CouponTopBelowAmount : CouponTopBelowText;
        if (m_Coupons.Show(newOffer.BuyWithCoupon is not null && newOffer.Price > 0, ShowPrice) is not (> 0f and var height)) return;
        m_Coupons.Rect.AnchoredPosition -= new Vector2(0f, top - CouponTopBelowText);
        Rect.SizeDelta = Rect.SizeDelta.AddY(MathF.Max(top + height - CouponBottom, 0f));
    }

    /// <summary>Updates the price when the player's money changes.</summary>
    protected override void OnEnabled() => Account.OnUpdateMoneyCallback += ShowPrice;

    protected override void OnDisabled() => Account.OnUpdateMoneyCallback -= ShowPrice;

    void ShowPrice()
    {
        if (offer is null) return;
        (long fullPrice, long ownedMoney) = ((long)offer.Price * amount, offer.OwnedMoney);
        long finalPrice = fullPrice - m_Coupons.GetDiscount(fullPrice), oldPrice = offer.OldPrice > 0 ? (long)offer.OldPrice * amount
            : fullPrice;
        m_SaleInfoObj.Active = m_SalePercentageInfo.Active = finalPrice < oldPrice;
        m_salePercentageText.text =
            $"-{(finalPrice == fullPrice ? offer.DiscountPercent : 100 - (finalPrice * 100 + oldPrice - 1) / Math.Max(oldPrice, 1))}%";
        m_AmountText.Content = $"{amount}";
        m_Less.Interactable = amount > 1;
        foreach (Q4Button moreButton in m_More) moreButton.Interactable = amount < offer.MaxAmount;
        m_BuyUseMoneyPrice.text = finalPrice > 0 ? CUtil.GetMoneyCommaString(finalPrice) : CTextData.GetText("FREE");
        m_BuyWord.Active = m_HaveMoney.Active = m_BuyUseMoneyIcon.Transform.Parent!.Object.Active = finalPrice > 0;
        m_saleInfoText.text = CUtil.GetMoneyCommaString(oldPrice);
        m_HaveMoneyText.text = CUtil.GetMoneyCommaString(ownedMoney);
        m_LockBtn.Active = finalPrice > ownedMoney && !offer.IsSoldOut;
        m_Buy.Interactable = finalPrice <= ownedMoney && !offer.IsSoldOut;
        if (!offer.IsSoldOut) return;
        m_BuyWord.Active = m_HaveMoney.Active = m_BuyUseMoneyIcon.Transform.Parent!.Object.Active = false;
        m_BuyUseMoneyPrice.text = CTextData.GetText("TEAM_SOLD_OUT");
    }

    void ChangeAmount(int difference) => AmountCount = amount + difference;

    public void OnClickMinusOne() => ChangeAmount(-1);

    public void OnClickPlusOne() => ChangeAmount(1);

    public void OnClickPlusFive() => ChangeAmount(5);

    public void OnClickPlusTen() => ChangeAmount(10);

    public void OnClickPlusTwenty() => ChangeAmount(20);

    public void OnClickOdds()
    {
        if (offer is { } boxOffer) UIWindowManager.Instance?.ShowOdds(boxOffer.Id);
    }

    public void OnClickChoices()
    {
        if (offer is { } packageOffer) UIWindowManager.Instance?.ShowChoices(packageOffer.Id);
    }

    public void OnClickCancel() => OnClose();

    /// <summary>Closes the window first, so that a second click buys nothing more.</summary>
    public void OnClickBuy()
    {
        BuyOffer? acceptedOffer = offer;
        offer = null;
        OnClose();
        if (m_Coupons.ChosenCoupon is { } coupon) acceptedOffer?.BuyWithCoupon?.Invoke(amount, coupon);
        else acceptedOffer?.Buy(amount);
    }
}

public static class BuyItemOpener
{
    /// <summary>Opens above the results of a round, which cover the popups of menus.</summary>
    /// <param name="template">The template of another window with the same question.</param>
    public static UIPopupBuyItem? ShowBuyItemPopup(this UIWindowManager windowManager, BuyOffer offer,
        string template = "UIPopup_BUYITEM_CHECK") =>
        windowManager.ShowPopup(PathData.UI_PREFAB_PATH, template, new Metadata { { "offer", offer } },
            windowManager.InGame is null ? UIWindowBase.EnumUIWindowType.menuPopup : UIWindowBase.EnumUIWindowType.inGamePopup)
            as UIPopupBuyItem;
}
