using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <content>
/// The bonus points for stopping the gauge on the first or second pass. The gauge shows their number, which rises at the end.
/// </content>
public partial class UICurveGauge
{
    /// <summary>The number of passes that earn points.</summary>
    const int QuickPasses = 2;

    const float RisePerSecond = 40f;

    public SceneObject m_sBirdPointInfo;
    public Lettering m_sBirdPointInfoText;
    public UIRect m_sBirdPointResult;
    public Lettering m_sBirdPointResultText;

    PLAYERSTATE m_ePrevPlayerState = PLAYERSTATE.PS_COUNT;
    int m_nPrevGaugeShuttleCount;
    Vector2? resultHome;

    static bool EarnsBonus
    {
        get
        {
            RoomManager room = Room;
            if (room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH || room.IsFriendlyMatchGame || room.IsBuiltInTutorialMode
                || room.IsGameTipMode || room.IsNearPinGame || CEngine.Instance!.m_nTestUIRemoveForMovie > 0)
                return false;
            return room.IsVersusRule || room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        }
    }

    void ShowBonus(PLAYERSTATE state, int shuttles)
    {
        if (m_sBirdPointResult.Object.Active) m_sBirdPointResult.AnchoredPosition += new Vector2(0f, Clock.SmoothDelta * RisePerSecond);
        if (state == m_ePrevPlayerState && shuttles == m_nPrevGaugeShuttleCount) return;
        (m_ePrevPlayerState, m_nPrevGaugeShuttleCount) = (state, shuttles);
        bool runs = shuttles < QuickPasses && state is PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY;
        bool earns = EarnsBonus;
        m_sBackgroundGlow.Active = m_sBirdPointInfo.Active = runs && earns;
        if (m_sBirdPointInfo.Active) m_sBirdPointInfoText.Content = BonusAfter(shuttles);
        resultHome ??= m_sBirdPointResult.AnchoredPosition;
        m_sBirdPointResult.Object.Active = earns && shuttles < QuickPasses && state > PLAYERSTATE.PS_SKILLCAST;
        if (!m_sBirdPointResult.Object.Active) return;
        m_sBirdPointResult.AnchoredPosition = resultHome.Value;
        m_sBirdPointResultText.Content = BonusAfter(shuttles); // a watcher may not have seen the moving gauge
    }

    static string BonusAfter(int shuttles)
    {
        float points = CGamePoint.GetGamePointValue(shuttles == 0 ? eSHOT_COMPENSATION.SHUTTLE_1 : eSHOT_COMPENSATION.SHUTTLE_2);
        // The same calculation as on the server.
        if (Room.IsClanWarMatchMode) points = MathF.Round(points * War.GetBuffValue(eBuffType.BIRDPOINT, Room.GetRealPlayerCount()));
        return "+" + points.ToString(CultureInfo.InvariantCulture);
    }
}
