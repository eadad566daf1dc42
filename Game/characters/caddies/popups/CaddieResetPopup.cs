namespace Plumefrolic;

/// <summary>Gives up what a caddie has learned, for a price.</summary>
public abstract class CaddieResetPopup : UICaddiePopup
{
    public Q4Text m_Title;
    public Q4Text m_Loss;
    public Image m_PriceIcon;
    public Q4Text m_ResetPriceText;
    public Q4Button m_ResetButton;

    protected readonly record struct Price(eITEM_TYPE Kind, int ItemId, int Count)
    {
        public long Missing => Count - (long)CAccountLevelData.Instance.AccountInfo.GetMoneyByType(Kind, ItemId);

        public string Name => CUtil.GetItemName(Kind, ItemId);
    }

    protected abstract Price Cost { get; }

    protected abstract string Title { get; }

    protected abstract string Loss { get; }

    protected abstract eSERVER_GAME_REQ Request { get; }

    protected abstract void Send();

    protected override void SetUI()
    {
        m_Title.text = Title;
        m_Loss.text = Loss;
        m_ResetPriceText.text = CUtil.GetMoneyCommaString(Cost.Count);
        UIUtil.ShowItemIcon(Cost.Kind, Cost.ItemId, m_PriceIcon);
    }

    /// <summary>Who can't pay hears what is missing; nothing is asked for then.</summary>
    public void ResetButtonAction()
    {
        if (Cost.Missing > 0)
        {
            UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("CADDIE_RESET_POOR", Cost.Missing, Cost.Name));
            return;
        }
        m_ResetButton.Interactable = false;
        using TriggerSequenceHandle? sequence = CNetwork.Instance.mSeqProcess.BeginTriggerSequence(
            new PacketErrorTrigger(() => m_ResetButton.Interactable = true));
        sequence?.PushBackTrigger(MessageCatalog.AnswerTo(Request)!.Value, OnClose);
        Send();
    }
}
