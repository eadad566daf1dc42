using System.Numerics;

namespace Plumefrolic;

/// <content>What came of a shot: told once by its second notice, read by words, records and ceremonies.</content>
public sealed partial class CPlayer
{
    static readonly float[] Bands = [1f, 3f, 5f, 7f, 10f, 100f];

    eTERRAIN_TYPE m_eShotResultPrevTerrainType;
    eTERRAIN_TYPE m_eShotResultNextTerrainType;
    eIMPACT_ZONE m_eShotResultImpactZone;
    Vector3 m_sShotResultStartPos;
    Vector3 m_sShotResultStopPos;
    bool m_bShotResultIsPutting;
    bool m_bShotResultIsGoodArea;
    bool m_bShotResultIsBeforeOnGreen;
    bool m_bShotResultIsPuttinFirstTry;
    eSHOT_COMPENSATION m_eShotResultApproachPoint;
    eSHOT_COMPENSATION m_eShotResultPuttPoint;
    eSHOT_COMPENSATION m_eShotResultSkillGetPoint;
    eSHOT_COMPENSATION m_eShotResultSkillUsePoint;
    eSHOT_COMPENSATION m_eShotResultLongestTeeShotPoint;

    public int m_nShotResultShotCount { get; private set; }
    public eSCORE m_eShotResultHoleScore { get; private set; } = eSCORE.SCORE_NONE;
    public bool m_bShotResultIsHoleIn { get; private set; }
    public bool m_bShotResultIsDoublePar { get; private set; }
    public bool m_bShotResultIsTimeOut { get; private set; }

    /// <summary>From off the green into the cup, or within a metre of it.</summary>
    public bool m_bShotResultIsChipInTry { get; private set; }

    public bool m_bShotResultIsChipIn { get; private set; }

    /// <summary>This shot brought the ball onto the green.</summary>
    public bool m_bShotResultIsOnGreen { get; private set; }

    // Words for a ball that comes to rest near the cup while par is still to be had
    public bool m_bShotResultIsIncredibleShot { get; private set; }
    public bool m_bShotResultIsAmazingShot { get; private set; }
    public bool m_bShotResultIsNiceApproach { get; private set; }

    /// <summary>On the green with a putt in hand.</summary>
    public bool m_bShotResultIsNiceOn { get; private set; }

    public float m_fShotResultMoveDistXZ { get; private set; }
    public float m_fShotResultRemainDistXZ { get; private set; }

    /// <summary>Over the ground, from the start of the shot to the cup.</summary>
    public float m_fShotResultHoleDistXZ { get; private set; }

    /// <summary>How much farther than the other's the tee shot went.</summary>
    public float m_fShotResultTeeShotGapDist { get; private set; }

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
        m_bShotResultIsDoublePar = !m_bShotResultIsHoleIn && NoServerOpponent && msg.shotCnt > par * 2;
        m_bShotResultIsTimeOut = info.shotType == eSHOT_TYPE.TIMEOVER;
        Measure();
        JudgeApproach(par);
        JudgeCup();
        JudgeTeeShot();
        CountPerfectShots();
        m_eShotResultSkillGetPoint = m_eLastTurnSpecialSkillGet == SKILL.COUNT ? eSHOT_COMPENSATION.TYPE_MAX : eSHOT_COMPENSATION.FIELD_SKILL_GET;
        m_eShotResultSkillUsePoint = m_eLastTurnSpecialSkillUse == SKILL.COUNT ? eSHOT_COMPENSATION.TYPE_MAX : eSHOT_COMPENSATION.FIELD_SKILL_USE;
    }

    void Measure()
    {
        m_fShotResultHoleDistXZ = CUtil.GetDistXZ(m_sShotResultStartPos, Terrain.GetHolePos(m_sShotResultStopPos));
        m_fShotResultMoveDistXZ = m_bShotResultIsHoleIn ? m_fShotResultHoleDistXZ : CUtil.GetDistXZ(m_sShotResultStartPos, m_sShotResultStopPos);
        m_fShotResultRemainDistXZ = CUtil.GetDistXZ(m_sShotResultStopPos, Terrain.GetHolePos());
    }

    void JudgeApproach(int par)
    {
        m_bShotResultIsGoodArea = CTerrain.IsGoodTerrainGroup(CTerrain.GetTerrainGroupByTerrainType(m_eShotResultNextTerrainType));
        m_bShotResultIsOnGreen = m_eShotResultNextTerrainType == eTERRAIN_TYPE.GREEN && m_eShotResultPrevTerrainType != eTERRAIN_TYPE.GREEN;
        m_bShotResultIsBeforeOnGreen = mCurShotRecord?.mGreenOn == true;
        m_bShotResultIsNiceOn = m_bShotResultIsOnGreen && m_nShotResultShotCount < par - 1;
        m_eShotResultApproachPoint = m_bShotResultIsOnGreen ? ByDistance(eSHOT_COMPENSATION.APPROACH_1, m_fShotResultRemainDistXZ) : eSHOT_COMPENSATION.TYPE_MAX;
        float left = m_bShotResultIsOnGreen && m_nShotResultShotCount <= par ? m_fShotResultRemainDistXZ : float.MaxValue;
        m_bShotResultIsNiceApproach = left < CConst.NICE_APPROACH_DIST;
        m_bShotResultIsAmazingShot = left < CConst.AMAGING_SHOT_DIST;
        m_bShotResultIsIncredibleShot = left < CConst.INCREDIBLE_SHOT_DIST;
    }

    void JudgeCup()
    {
        bool fromGreen = m_eShotResultPrevTerrainType == eTERRAIN_TYPE.GREEN;
        m_bShotResultIsChipInTry = !m_bShotResultIsPutting && !fromGreen && (m_bShotResultIsHoleIn || m_fShotResultRemainDistXZ <= 1f);
        m_bShotResultIsChipIn = m_bShotResultIsChipInTry && m_bShotResultIsHoleIn;
        m_bShotResultIsPuttinFirstTry = m_bShotResultIsPutting && (fromGreen || m_bShotResultIsHoleIn);
        m_eShotResultPuttPoint = m_bShotResultIsPutting && m_bShotResultIsHoleIn
            ? ByDistance(eSHOT_COMPENSATION.PUTT_1, m_fShotResultHoleDistXZ)
            : eSHOT_COMPENSATION.TYPE_MAX;
    }

    /// <summary>The kind of a distance, given the first kind of its row; none from 100 metres on.</summary>
    static eSHOT_COMPENSATION ByDistance(eSHOT_COMPENSATION first, float distance)
    {
        int band = Array.FindIndex(Bands, limit => distance < limit);
        return band < 0 ? eSHOT_COMPENSATION.TYPE_MAX : first + band;
    }

    public HOLECUPEFFECT GetHoleCupEffect()
    {
        eSCORE score = GetCurHoleScore();
        if (!IsPutting() && score <= eSCORE.SCORE_BIRDIE)
            return score switch { <= eSCORE.SCORE_ALBATROSS => HOLECUPEFFECT.HOLEINONE, eSCORE.SCORE_EAGLE => HOLECUPEFFECT.EAGLE, _ => HOLECUPEFFECT.BIRDIE };
        return score <= eSCORE.SCORE_PAR ? HOLECUPEFFECT.PAR : HOLECUPEFFECT.NONE;
    }
}
