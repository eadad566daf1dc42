namespace Plumefrolic;

/// <content>Pays the shots of a round that no server judges.</content>
public sealed partial class CPlayer
{
    const int MostPoints = 8;

    void MakeBirdPoint(sGAME_NOT_GAME_SHOT2 msg)
    {
        msg.birdPointCnt = 0;
        if (!m_bShotResultIsPutting)
        {
            if (m_eShotResultImpactZone == eIMPACT_ZONE.PERFECT) Earn(msg, eSHOT_COMPENSATION.PERFECTSHOT);
            else if (m_eShotResultImpactZone == eIMPACT_ZONE.NICE) Earn(msg, eSHOT_COMPENSATION.NICESHOT);
            Earn(msg, SwiftnessOfGauge());
        }
        if (m_eShotResultNextTerrainType == eTERRAIN_TYPE.FAIRWAY) Earn(msg, eSHOT_COMPENSATION.FAIRWAY);
        else if (m_bShotResultIsOnGreen) Earn(msg, eSHOT_COMPENSATION.GREEN);
        else if (m_eShotResultNextTerrainType == eTERRAIN_TYPE.EDGE) Earn(msg, eSHOT_COMPENSATION.EDGE);
        Earn(msg, m_eShotResultApproachPoint);
        Earn(msg, m_eShotResultSkillGetPoint);
        Earn(msg, m_eShotResultSkillUsePoint);
        Earn(msg, m_eShotResultLongestTeeShotPoint);
        if (m_bShotResultIsHoleIn) Earn(msg, PointOf(m_eShotResultHoleScore));
        if (m_bShotResultIsChipIn) Earn(msg, eSHOT_COMPENSATION.CHIPIN);
        Earn(msg, m_eShotResultPuttPoint);
    }

    /// <summary>Who stops the gauge on its first or second way gets points for it.</summary>
    static eSHOT_COMPENSATION SwiftnessOfGauge() => CGauge.Instance.GetGaugeShuttleCount() switch
    {
        0 => eSHOT_COMPENSATION.SHUTTLE_1,
        1 => eSHOT_COMPENSATION.SHUTTLE_2,
        _ => eSHOT_COMPENSATION.TYPE_MAX,
    };

    static eSHOT_COMPENSATION PointOf(eSCORE score) => score switch
    {
        eSCORE.SCORE_HOLEINONE => eSHOT_COMPENSATION.HOLEINONE,
        eSCORE.SCORE_ALBATROSS => eSHOT_COMPENSATION.ALBATROSS,
        eSCORE.SCORE_EAGLE => eSHOT_COMPENSATION.EAGLE,
        eSCORE.SCORE_BIRDIE => eSHOT_COMPENSATION.BIRDIE,
        eSCORE.SCORE_PAR => eSHOT_COMPENSATION.PAR,
        _ => eSHOT_COMPENSATION.TYPE_MAX,
    };

    /// <summary>What the stage doesn't pay isn't told.</summary>
    static void Earn(sGAME_NOT_GAME_SHOT2 msg, eSHOT_COMPENSATION kind)
    {
        if (kind == eSHOT_COMPENSATION.TYPE_MAX || msg.birdPointCnt == MostPoints) return;
        float points = CGamePoint.GetGamePointValue(kind);
        if (points > 0f) msg.birdPoints[msg.birdPointCnt++] = new SHOT_BIRDPOINT { type = kind, point = points };
    }
}
