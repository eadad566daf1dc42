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
    Vector2? initialResultPosition;

    static bool EarnsBonus
    {
        get
        {
            RoomManager room = Room;
            if (room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH || room.IsFriendlyMatchGame || room.IsBuiltInTutorialMode
                || room.IsGameTipMode || room.IsNearPinGame || GameEngine.m_nTestUIRemoveForMovie > 0)
                return false;
            return room.IsVersusRule || room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        }
    }

    void ShowBonus(PLAYERSTATE state, int passCount)
    {
        if (m_sBirdPointResult.Object.Active) m_sBirdPointResult.AnchoredPosition += new Vector2(0f, Clock.SmoothDelta * RisePerSecond);
        if (state == m_ePrevPlayerState && passCount == m_nPrevGaugeShuttleCount) return;
        (m_ePrevPlayerState, m_nPrevGaugeShuttleCount) = (state, passCount);
        bool isRunning = passCount < QuickPasses && state is PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY;
        bool earnsBonus = EarnsBonus;
        m_sBackgroundGlow.Active = m_sBirdPointInfo.Active = isRunning && earnsBonus;
        if (m_sBirdPointInfo.Active) m_sBirdPointInfoText.Content = GetBonusText(passCount);
        initialResultPosition ??= m_sBirdPointResult.AnchoredPosition;
        m_sBirdPointResult.Object.Active = earnsBonus && passCount < QuickPasses && state > PLAYERSTATE.PS_SKILLCAST;
        if (!m_sBirdPointResult.Object.Active) return;
        m_sBirdPointResult.AnchoredPosition = initialResultPosition.Value;
        m_sBirdPointResultText.Content = GetBonusText(passCount); // a watcher may not have seen the moving gauge
    }

    static string GetBonusText(int passCount)
    {
        float points = CGamePoint.GetGamePointValue(passCount == 0 ? eSHOT_COMPENSATION.SHUTTLE_1 : eSHOT_COMPENSATION.SHUTTLE_2);
        // The same calculation as on the server.
        if (Room.IsClanWarMatchMode) points = MathF.Round(points * War.GetBuffValue(eBuffType.BIRDPOINT, Room.GetRealPlayerCount()));
        return "+" + points.ToString(CultureInfo.InvariantCulture);
    }
}
