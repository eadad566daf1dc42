using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The match box and the gauge of coins, which refills by itself. After a match the earned coins move from the gauge to the box.
/// </summary>
public sealed class UI_MatchModeBoxPanel : Component, IRefreshable
{
    const float CoinMoveDelay = 0.8f, RefreshInterval = 0.1f;

    public Image m_BoxImage;
    public Q4Text m_BoxName;
    public Q4Text m_BoxCoins;
    public Slider m_BoxFill;
    public SceneObject m_Ready;
    public Q4Text m_ReadyCount;
    public Q4Text m_Gauge;
    public Q4Text m_CoinTimer;
    public ClipPlayer m_BoxMotion;
    public Image m_Coin;
    public UIMoneySkillEffect m_Flight;

    /// <summary>Coins that are still moving.</summary>
    int coinsInFlight;

    float refreshTimer;

    static MatchCoin Coin => MatchCoinManager.Instance.MatchCoin;

    public void Enter()
    {
        coinsInFlight = 0;
        if (Matches is { MatchCoinEarned: true, mMatchInfo: { } now, mPreviousMatchInfo: { } before })
        {
            coinsInFlight = Math.Max(now.matchBoxCoin - before.matchBoxCoin, 0);
            StartRoutine(MoveCoins(coinsInFlight));
        }
        Matches.MatchCoinEarned = false;
        Refresh();
    }

    IEnumerator MoveCoins(int count)
    {
        // after an online match, the connection is still changing and the screen is dark
        while (!Network.IsLobbyServerReady) yield return null;
        yield return Wait.Seconds(CoinMoveDelay);
        while (Windows.ExistPopup) yield return null; // messages about a new grade or season come first
        yield return m_Flight.FlyMatchCoins(m_Coin, m_BoxImage.Rect, count, coins =>
        {
            coinsInFlight -= (int)coins;
            ShowCoins();
        });
        if (Matches.IsMatchCoinBoxReceivedPossible()) m_BoxMotion.Play("BADGE_OPEN");
    }

    /// <summary>If the menu closes early, the coins are added at once.</summary>
    protected override void OnDisabled()
    {
        coinsInFlight = 0;
        ShowCoins();
    }

    public void Refresh()
    {
        if (Matches.mMatchInfo is { } info && MatchCoinManager.Instance.GetBox(info.matchBoxType, info.matchBoxLevel) is { } box)
        {
            UIUtil.ShowItemIcon(eITEM_TYPE.LUCKYBOX, box.rewardID, m_BoxImage);
            m_BoxName.text = CUtil.GetItemName(eITEM_TYPE.LUCKYBOX, box.rewardID);
        }
        ShowCoins();
    }

    /// <summary>Plays an animation after the box has been exchanged.</summary>
    public void PlayBoxChange() => m_BoxMotion.Play("BADGE_OPEN");

    void ShowCoins()
    {
        if (Matches.mMatchInfo is not { } info || Coin.boxCoinMax <= 0) return;
        int coins = Math.Max(info.matchBoxCoin - coinsInFlight, 0), fullBoxCount = coins / Coin.boxCoinMax;
        m_BoxCoins.text = MatchCoinManager.Instance.IsBoxFull ? CTextData.GetText("MATCH_BOX_MAX") : $"{coins:N0}/{Coin.boxCoinMax}";
        m_BoxFill.Value = Math.Min((float)coins / Coin.boxCoinMax, 1f);
        m_Ready.Active = fullBoxCount > 0;
        m_ReadyCount.text = $"{fullBoxCount}";
    }

    protected override void OnFrame()
    {
        if ((refreshTimer -= Clock.RealDelta) > 0f || Matches.mMatchInfo is not { } info || Coin.chargeMax <= 0) return;
        refreshTimer = RefreshInterval;
        (int gauge, TimeSpan timeToNextCharge) = GetCharge(info.matchBoxCoinGauge, info.matchBoxCoinLastChargedTime.ToDateTime());
        m_Gauge.text = $"{Math.Min(gauge + coinsInFlight, Coin.chargeMax)}/{Coin.chargeMax}";
        m_CoinTimer.text = gauge >= Coin.chargeMax ? ""
            : CTextData.GetTextFormat("COIN_CHARGE", (int)timeToNextCharge.TotalMinutes, timeToNextCharge.Seconds, Coin.chargeValue);
    }

    /// <summary>The current content of the gauge, and the time until it increases. The gauge also fills while the player is away.</summary>
    public static (int Gauge, TimeSpan Next) GetCharge(int gauge, DateTime last)
    {
        if (last.Year == TimeManager.INIT_SERVER_TIME_VALUE.Year) return (gauge, default);
        var period = TimeSpan.FromMinutes(Coin.chargeTime);
        TimeSpan elapsed = ServerClock.GetCurrentTime() - last;
        long chargeCount = Math.Max(elapsed.Ticks / period.Ticks, 0);
        return ((int)Math.Min(gauge + chargeCount * Coin.chargeValue, Coin.chargeMax), period * (chargeCount + 1) - elapsed);
    }
}
