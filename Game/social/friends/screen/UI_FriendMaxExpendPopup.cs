namespace Plumefrolic;

/// <summary>Sells room for more friends.</summary>
public sealed class UI_FriendMaxExpendPopup : UIPopupBase
{
    public Lettering m_CurrentMaxTxt;
    public Lettering m_NextMaxTxt;
    public Q4Text m_textBuyCost;
    public Image m_imgMoneyType;
    public Q4Text m_mymoney;
    public Image m_imgUserMoneyType;
    public Q4Button m_buyBtn;

    Action? confirmCallback;

    static FriendMaxData Next => Friends.GetFriendMax(Friends.GetFriendMax().id + 1);

    static Price Cost => new(Next.needType, Next.needTableIndex, Next.needAmount);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        confirmCallback = metadata?.Get<Action>("confirmCallback");
        FriendMaxData next = Next;
        m_CurrentMaxTxt.Content = $"{Friends.GetFriendMax().friendMax}";
        m_NextMaxTxt.Content = $"{next.friendMax}";
        m_textBuyCost.text = CUtil.GetMoneyCommaString(next.needAmount);
        m_mymoney.text = CUtil.GetMoneyCommaString(Cost.Owned);
        UIUtil.ShowItemIcon(next.needType, next.needTableIndex, m_imgMoneyType);
        UIUtil.ShowItemIcon(next.needType, next.needTableIndex, m_imgUserMoneyType);
        m_buyBtn.Interactable = Cost.IsAffordable;
    }

    public void OnClickBuy()
    {
        Network.GAME_REQ_FRIEND_MAX_INCREMENT().Await();
        confirmCallback?.Invoke();
        OnClose();
    }
}
