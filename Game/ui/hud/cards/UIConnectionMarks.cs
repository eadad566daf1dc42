namespace Plumefrolic;

/// <summary>Shows the connection state of another player. A short interruption only counts as slow.</summary>
public sealed class UIConnectionMarks : Component
{
    const float DisconnectTimeout = 10f;
    const int LoadedPercent = 100;

    public SceneObject mLoading;
    public SceneObject mDisconnect;
    public SceneObject mConnectInfo;

    float m_fDisconnectingTime;
    NetPlayer shownPlayer;

    /// <summary>A player who returns to a round wasn't notified of those who have left meanwhile.</summary>
    public void Init(NetPlayer player)
    {
        shownPlayer = player;
        if (player.IsDisconnected) ShowDisconnectUI(show: true);
    }

    public void ShowLoadingUI(int loadingPercent) => mLoading.Active = loadingPercent < LoadedPercent;

    public void ShowDisconnectUI(bool show)
    {
        if (show && mDisconnect.Active) return; // already shown
        mLoading.Active = show;
        m_fDisconnectingTime = show ? DisconnectTimeout : 0f;
        if (show) mConnectInfo.Active = false;
        else mDisconnect.Active = false;
    }

    public void ShowConnectStateUI(bool isPoor) => mConnectInfo.Active = isPoor && m_fDisconnectingTime <= 0f && !mDisconnect.Active;

    protected override void OnFrame()
    {
        if (m_fDisconnectingTime <= 0f) return;
        m_fDisconnectingTime -= Clock.Delta;
        if (m_fDisconnectingTime > 0f) return;
        mLoading.Active = false;
        mDisconnect.Active = true;
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("ROUND_PLAYER_AWAY", shownPlayer.DisplayName));
    }
}
