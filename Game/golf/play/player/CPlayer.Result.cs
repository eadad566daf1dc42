using System.Numerics;

namespace Plumefrolic;

/// <content>What a shot came to, and what it earns.</content>
public sealed partial class CPlayer
{
    const int MostPoints = 8;

    static readonly float[] Bands = [1f, 3f, 5f, 7f, 10f, 100f];

    eTERRAIN_TYPE m_eShotResultPrevTerrainType;
    eTERRAIN_TYPE m_eShotResultNextTerrainType;
    eIMPACT_ZONE m_eShotResultImpactZone;
    Vector3 m_sShotResultStartPos;
    Vector3 m_sShotResultStopPos;
    bool m_bShotResultIsPutting;

    public int m_nShotResultShotCount { get; private set; }

    public eSCORE m_eShotResultHoleScore { get; private set; } = eSCORE.SCORE_NONE;

    public bool m_bShotResultIsHoleIn { get; private set; }

    public bool m_bShotResultIsChipIn { get; private set; }

    public bool m_bShotResultIsDoublePar { get; private set; }

    public bool m_bShotResultIsTimeOut { get; private set; }

    /// <summary>This shot brought the ball onto the green.</summary>
    public bool m_bShotResultIsOnGreen { get; private set; }

    public float m_fShotResultMoveDistXZ { get; private set; }

    public float m_fShotResultRemainDistXZ { get; private set; }

    /// <summary>Over the ground, from the start of the shot to the cup.</summary>
    public float m_fShotResultHoleDistXZ { get; private set; }

    public eTERRAIN_TYPE ShotResultNextTerrainType => m_eShotResultNextTerrainType;

    void SetShotResultRecord(sGAME_NOT_GAME_SHOT2 msg)
    {
        SHOT_INFO_EX info = msg.shotInfo;
        int par = Terrain.GetParNumber();
        m_nShotResultShotCount = msg.shotCnt;
        m_eShotResultHoleScore = CUtil.GetScore(msg.shotCnt, par);
        m_eShotResultImpactZone = GetImpactZone();
        (m_eShotResultPrevTerrainType, m_eShotResultNextTerrainType) = ((eTERRAIN_TYPE)info.startAreaType, (eTERRAIN_TYPE)info.endAreaType);
        m_sShotResultStartPos = m_sBallSourcePosition;
        m_sShotResultStopPos = new Vector3(info.ballresultx, info.ballresulty, info.ballresultz);
        m_bShotResultIsPutting = IsPutting();
        m_bShotResultIsHoleIn = m_eShotResultNextTerrainType == eTERRAIN_TYPE.HOLE;
        m_fShotResultHoleDistXZ = CUtil.GetDistXZ(m_sShotResultStartPos, Terrain.GetHolePos(m_sShotResultStopPos));
        m_fShotResultMoveDistXZ = m_bShotResultIsHoleIn ? m_fShotResultHoleDistXZ : CUtil.GetDistXZ(m_sShotResultStartPos, m_sShotResultStopPos);
        m_fShotResultRemainDistXZ = CUtil.GetDistXZ(m_sShotResultStopPos, Terrain.GetHolePos());
        m_bShotResultIsOnGreen = m_eShotResultNextTerrainType == eTERRAIN_TYPE.GREEN && m_eShotResultPrevTerrainType != eTERRAIN_TYPE.GREEN;
        m_bShotResultIsDoublePar = !m_bShotResultIsHoleIn && NoServerOpponent && msg.shotCnt > par * 2;
        m_bShotResultIsTimeOut = info.shotType == eSHOT_TYPE.TIMEOVER;
        m_bShotResultIsChipIn = m_bShotResultIsHoleIn && !m_bShotResultIsPutting && m_eShotResultPrevTerrainType != eTERRAIN_TYPE.GREEN;
    }

    /// <summary>The kind of a distance, given the first kind of its row; none from 100 metres on.</summary>
    static eSHOT_COMPENSATION ByDistance(eSHOT_COMPENSATION first, float distance)
    {
        int band = Array.FindIndex(Bands, limit => distance < limit);
        return band < 0 ? eSHOT_COMPENSATION.TYPE_MAX : first + band;
    }

    /// <summary>Who stops the gauge on its first or second way gets points for it.</summary>
    static eSHOT_COMPENSATION SwiftnessOfGauge() => CGauge.Instance.GetGaugeShuttleCount() switch
    {
        0 => eSHOT_COMPENSATION.SHUTTLE_1,
        1 => eSHOT_COMPENSATION.SHUTTLE_2,
        _ => eSHOT_COMPENSATION.TYPE_MAX,
    };

    void MakeBirdPoint(sGAME_NOT_GAME_SHOT2 msg)
    {
        msg.birdPointCnt = 0;
        if (!m_bShotResultIsPutting)
        {
            if (m_eShotResultImpactZone == eIMPACT_ZONE.PERFECT) Earn(eSHOT_COMPENSATION.PERFECTSHOT);
            else if (m_eShotResultImpactZone == eIMPACT_ZONE.NICE) Earn(eSHOT_COMPENSATION.NICESHOT);
            Earn(SwiftnessOfGauge());
        }
        if (m_eShotResultNextTerrainType == eTERRAIN_TYPE.FAIRWAY) Earn(eSHOT_COMPENSATION.FAIRWAY);
        else if (m_bShotResultIsOnGreen) Earn(eSHOT_COMPENSATION.GREEN);
        else if (m_eShotResultNextTerrainType == eTERRAIN_TYPE.EDGE) Earn(eSHOT_COMPENSATION.EDGE);
        if (m_bShotResultIsOnGreen) Earn(ByDistance(eSHOT_COMPENSATION.APPROACH_1, m_fShotResultRemainDistXZ));
        if (!m_bShotResultIsHoleIn) return;
        Earn(m_eShotResultHoleScore switch
        {
            eSCORE.SCORE_HOLEINONE => eSHOT_COMPENSATION.HOLEINONE,
            eSCORE.SCORE_ALBATROSS => eSHOT_COMPENSATION.ALBATROSS,
            eSCORE.SCORE_EAGLE => eSHOT_COMPENSATION.EAGLE,
            eSCORE.SCORE_BIRDIE => eSHOT_COMPENSATION.BIRDIE,
            eSCORE.SCORE_PAR => eSHOT_COMPENSATION.PAR,
            _ => eSHOT_COMPENSATION.TYPE_MAX,
        });
        if (m_bShotResultIsChipIn) Earn(eSHOT_COMPENSATION.CHIPIN);
        if (m_bShotResultIsPutting) Earn(ByDistance(eSHOT_COMPENSATION.PUTT_1, m_fShotResultHoleDistXZ));

        void Earn(eSHOT_COMPENSATION kind)
        {
            float points = CGamePoint.GetGamePointValue(kind);
            if (points <= 0f || msg.birdPointCnt == MostPoints) return;
            msg.birdPoints[msg.birdPointCnt++] = new SHOT_BIRDPOINT { type = kind, point = points };
        }
    }

    public HOLECUPEFFECT GetHoleCupEffect()
    {
        eSCORE score = GetCurHoleScore();
        if (!IsPutting() && score <= eSCORE.SCORE_BIRDIE)
            return score switch { <= eSCORE.SCORE_ALBATROSS => HOLECUPEFFECT.HOLEINONE, eSCORE.SCORE_EAGLE => HOLECUPEFFECT.EAGLE, _ => HOLECUPEFFECT.BIRDIE };
        return score <= eSCORE.SCORE_PAR ? HOLECUPEFFECT.PAR : HOLECUPEFFECT.NONE;
    }
}
