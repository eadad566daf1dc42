namespace Plumefrolic;

/// <summary>Asks for confirmation before the player pays for a near-pin round.</summary>
public sealed class UIPopupMinigameSpendCurrencyWarning : UIPopupBase
{
    public Image m_imgRewardIcon;
    public Q4Text m_textRewardAmount;
    public Q4Text m_Owned;

    Action startMinigame;

    public override void OnEnter(Metadata? metadata)
    {
        var price = new Price(metadata.Get("playCurrencyType", eITEM_TYPE.GOLD), 0, metadata.Get("currencyValue", 0));
        startMinigame = metadata!.Get<Action>("delegateStartMinigame")!;
        price.Show(m_imgRewardIcon, m_textRewardAmount, m_Owned);
        base.OnEnter(metadata);
    }

    public void OnClick()
    {
        OnClose();
        startMinigame();
    }

    public void OnClickCancel() => OnClose();
}
