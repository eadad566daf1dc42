namespace Plumefrolic;

/// <summary>Asks before a round near the pin is paid.</summary>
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
