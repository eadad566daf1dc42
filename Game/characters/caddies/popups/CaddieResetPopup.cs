namespace Plumefrolic;

/// <summary>Gives up what a caddie has learned, for a price.</summary>
public abstract class CaddieResetPopup : UICaddiePopup
{
    public Q4Text m_Title;
    public Image m_OwnedIcon;
    public Q4Text m_Owned;
    public Image m_PriceIcon;
    public Q4Text m_ResetPriceText;
    public Q4Button m_ResetButton;

    protected abstract Price Cost { get; }

    protected abstract string Title { get; }

    /// <summary>Shows what the caddie gives up.</summary>
    protected abstract void ShowLoss();

    protected abstract SentRequest SendReset();

    protected override void SetUI()
    {
        if (!m_ResetButton.Interactable) return; // after the reset has been sent, the previous values stay visible
        m_Title.text = Title;
        ShowLoss();
        m_Owned.text = CUtil.GetMoneyCommaString(Cost.Owned);
        m_ResetPriceText.text = CUtil.GetMoneyCommaString(Cost.Count);
        UIUtil.ShowItemIcon(Cost.Kind, Cost.Id, m_PriceIcon);
        UIUtil.ShowItemIcon(Cost.Kind, Cost.Id, m_OwnedIcon);
    }

    /// <summary>If the player can't pay, a message says what is missing, and no request is sent.</summary>
    public void ResetButtonAction()
    {
        if (!Windows.CheckFunds(Cost)) return;
        m_ResetButton.Interactable = false;
        SendReset().Await(OnClose, () => m_ResetButton.Interactable = true);
    }
}
