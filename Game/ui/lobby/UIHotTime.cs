namespace Plumefrolic;

/// <summary>Shows that a mode currently gives higher rewards.</summary>
public sealed class UIHotTime : Component
{
    public eTOTAL_GAME_MODE m_Mode;
    public Q4Text m_Text;

    public void Refresh()
    {
        HotTimeInfo? bonus = Network.IsConnectToGameServer() ? HotTimeData.Instance.GetHottimeNowbyGamemode(m_Mode) : null;
        Object.Active = bonus is not null;
        if (bonus is not null) m_Text.text = CTextData.GetTextFormat($"HOT_TIME_{bonus.RewardType}", bonus.MultiplyValue);
    }

    /// <summary>Opens the details about the bonus period.</summary>
    public void OnTouch() => Windows.ShowPopupHotTimeInfoPopup();
}
