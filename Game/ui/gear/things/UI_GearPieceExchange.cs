namespace Plumefrolic;

/// <summary>Swaps simple parts for better ones.</summary>
public sealed class UI_GearPieceExchange : GearAmountPopup
{
    public Image m_ImageMatGearPiece;
    public Image m_ImageTargetGearPiece;

    /// <summary>The name, because all parts look similar.</summary>
    public Q4Text m_TextMat;
    public Q4Text m_TextTargetName;

    /// <summary>The exchange rate.</summary>
    public Q4Text m_TextCostGearPiece;
    public Q4Text m_TextTotalCostGearPiece;
    public Q4Text m_TextTarget;
    public SceneObject m_GoldCost;
    public Q4Text m_TextGoldCost;

    /// <summary>Shown here because the popup covers the top bar.</summary>
    public Q4Text m_TextHaveMoney;
    public Color m_Enough;
    public Color m_Short;

    GearPieceExchangeData exchange = new();

    Price PartsPrice => new(eITEM_TYPE.GEAR_PIECE, exchange.matId, exchange.matCount);

    Price MoneyPrice => new(exchange.costType, 0, exchange.costValue * Count);

    protected override int MaxCount => exchange.matCount > 0 ? (int)(PartsPrice.Owned / exchange.matCount) : 0;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (Items.GetGearPieceExchangeData(metadata.Get("TABLE_INDEX", 0)) is not { } row) return;
        exchange = row;
        UIUtil.ShowItemIcon(eITEM_TYPE.GEAR_PIECE, exchange.matId, m_ImageMatGearPiece);
        UIUtil.ShowItemIcon(eITEM_TYPE.GEAR_PIECE, exchange.idx, m_ImageTargetGearPiece);
        m_TextMat.TextKey = Items.GetItem(exchange.matId).name;
        m_TextTargetName.TextKey = Items.GetItem(exchange.idx).name;
        m_TextCostGearPiece.text = $"{exchange.matCount} : 1";
        ResetCount();
        if (MaxCount == 0) UIWindowManager.Instance?.ShowInstancePopup("GEAR_PIECE_EXCHANGE_TEXT05");
    }

    protected override void RefreshCostInfo()
    {
        base.RefreshCostInfo();
        m_BtnPlus.Interactable = true; // a press explains what is missing
        m_TextTotalCostGearPiece.text =
            $"{CUtil.GetMoneyCommaString(Math.Max(Count, 1) * exchange.matCount)} / {CUtil.GetMoneyCommaString(PartsPrice.Owned)}";
        m_TextTotalCostGearPiece.Color = Count > 0 ? m_Enough : m_Short;
        m_TextTarget.text = $"x{CUtil.GetMoneyCommaString(Count)}";
        m_GoldCost.Active = m_TextHaveMoney.Object.Active = exchange.costType != eITEM_TYPE.NONE;
        m_TextHaveMoney.text = MoneyPrice.OwnedText;
        m_TextGoldCost.text = CUtil.GetMoneyCommaString(MoneyPrice.Count);
        bool canPay = exchange.costType == eITEM_TYPE.NONE || MoneyPrice.IsAffordable;
        m_TextGoldCost.Color = canPay ? m_Enough : m_Short;
        m_BtnOK.Interactable = Count > 0 && canPay;
    }

    public override void OnClickPlus()
    {
        if (Count < MaxCount) base.OnClickPlus();
        else UIWindowManager.Instance?.ShowInstancePopup("GEAR_PIECE_EXCHANGE_TEXT06");
    }

    public void OnClickExchange() => Network.GAME_REQ_GEAR_PIECE_EXCHANGE(exchange.idx, Count).Await(OnClose);
}
