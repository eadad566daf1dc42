namespace Plumefrolic;

/// <summary>Sells room for more friends.</summary>
public sealed class UI_FriendMaxExpendPopup : UIPopupBase
{
    public Lettering m_CurrentMaxTxt;
    public Lettering m_NextMaxTxt;
    public Q4Text m_textBuyCost;
    public Image m_imgMoneyType;
    public Q4Button m_buyBtn;

    Action? confirmCallback;

    static FriendManager Friends => FriendManager.Instance;

    static FriendMaxData Next => Friends.GetFriendMax(Friends.GetFriendMax().id + 1);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        confirmCallback = metadata?.Get<Action>("confirmCallback");
        FriendMaxData next = Next;
        m_CurrentMaxTxt.Content = $"{Friends.GetFriendMax().friendMax}";
        m_NextMaxTxt.Content = $"{next.friendMax}";
        m_textBuyCost.text = CUtil.GetMoneyCommaString(next.needAmount);
        UIUtil.ShowItemIcon(next.needType, next.needTableIndex, m_imgMoneyType);
        m_buyBtn.Interactable = Missing(next) <= 0;
    }

    static long Missing(FriendMaxData step) => step.needAmount - CAccountLevelData.Instance.AccountInfo.GetMoneyByType(step.needType, step.needTableIndex);

    public void OnClickBuy()
    {
        FriendMaxData next = Next;
        if (Missing(next) is > 0 and var missing)
        {
            UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("NOT_ENOUGH_MONEY",
                CUtil.GetItemName(next.needType, next.needTableIndex), missing));
            return;
        }
        UIUtil.Await(eSERVER_GAME_REQ.GAME_REQ_FRIEND_MAX_INCREMENT);
        CNetwork.Instance.GAME_REQ_FRIEND_MAX_INCREMENT();
        confirmCallback?.Invoke();
        OnClose();
    }
}
