using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The box that coins of matches fill, and the gauge that they come from, which fills by itself. After a match its coins are seen going
/// over.
/// </summary>
public sealed class UI_MatchModeBoxPanel : Component, IFollowsChanges
{
    const float UntilCoinsMove = 0.8f, BetweenLooks = 0.1f;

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

    /// <summary>Coins that have yet to go over.</summary>
    int underway;

    float untilLook;

    static MatchCoin Coin => MatchCoinManager.Instance.MatchCoin;

    public void Enter()
    {
        underway = 0;
        if (Matches is { MatchCoinEarned: true, mMatchInfo: { } now, mPreviousMatchInfo: { } before })
        {
            underway = Math.Max(now.matchBoxCoin - before.matchBoxCoin, 0);
            StartRoutine(MoveCoins(underway));
        }
        Matches.MatchCoinEarned = false;
        Refresh();
    }

    IEnumerator MoveCoins(int count)
    {
        while (!Network.IsAtHome) yield return null; // after a match against somebody the player is still on his way, and the screen dark
        yield return Wait.Seconds(UntilCoinsMove);
        while (Windows.ExistPopup) yield return null; // a new grade or season is told first
        yield return m_Flight.FlyMatchCoins(m_Coin, m_BoxImage.Rect, count, coins =>
        {
            underway -= (int)coins;
            ShowCoins();
        });
        if (Matches.IsMatchCoinBoxReceivedPossible()) m_BoxMotion.Play("BADGE_OPEN");
    }

    /// <summary>A player in a hurry doesn't see them arrive.</summary>
    protected override void OnDisabled()
    {
        underway = 0;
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

    /// <summary>It was changed for another one.</summary>
    public void ShowChanged() => m_BoxMotion.Play("BADGE_OPEN");

    void ShowCoins()
    {
        if (Matches.mMatchInfo is not { } info || Coin.boxCoinMax <= 0) return;
        int coins = Math.Max(info.matchBoxCoin - underway, 0), ready = coins / Coin.boxCoinMax;
        m_BoxCoins.text = MatchCoinManager.Instance.IsBoxFull ? CTextData.GetText("MATCH_BOX_MAX") : $"{coins:N0}/{Coin.boxCoinMax}";
        m_BoxFill.Value = Math.Min((float)coins / Coin.boxCoinMax, 1f);
        m_Ready.Active = ready > 0;
        m_ReadyCount.text = $"{ready}";
    }

    protected override void OnFrame()
    {
        if ((untilLook -= Clock.RealDelta) > 0f || Matches.mMatchInfo is not { } info || Coin.chargeMax <= 0) return;
        untilLook = BetweenLooks;
        (int gauge, TimeSpan next) = Charge(info.matchBoxCoinGauge, info.matchBoxCoinLastChargedTime.ToDateTime());
        m_Gauge.text = $"{Math.Min(gauge + underway, Coin.chargeMax)}/{Coin.chargeMax}";
        m_CoinTimer.text = gauge >= Coin.chargeMax ? ""
            : CTextData.GetTextFormat("COIN_CHARGE", (int)next.TotalMinutes, next.Seconds, Coin.chargeValue);
    }

    /// <summary>
    /// What the gauge holds by now, and how long until it holds more. All periods count, however long the player was away.
    /// </summary>
    public static (int Gauge, TimeSpan Next) Charge(int gauge, DateTime last)
    {
        if (last.Year == TimeManager.INIT_SERVER_TIME_VALUE.Year) return (gauge, default);
        var period = TimeSpan.FromMinutes(Coin.chargeTime);
        TimeSpan since = ServerClock.GetCurrentTime() - last;
        long times = Math.Max(since.Ticks / period.Ticks, 0);
        return ((int)Math.Min(gauge + times * Coin.chargeValue, Coin.chargeMax), period * (times + 1) - since);
    }
}
