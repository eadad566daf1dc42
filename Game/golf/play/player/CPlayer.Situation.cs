using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>The type of the next shot.</content>
public partial class CPlayer
{
    public PuttGuides PuttGuides => field ??= new PuttGuides(this);

    const float MinPuttAimDistance = 1f;

    public bool IsPutting() => m_eClubGroup == eCLUB_GROUP.CG_PUTTER;

    public bool IsTShot() => m_bIsTShot;

    /// <summary>Whether the ball is off the green, with any club.</summary>
    public bool IsApproachShot() => m_eBallTerrainType != eTERRAIN_TYPE.GREEN;

    /// <summary>With a wood or an iron. Wedges and putters are for short shots.</summary>
    public bool IsLongShot() => m_eClubType <= eCLUB_TYPE.CT_9I;

    /// <summary>The distance to the cup in percent of the club's distance.</summary>
    public float GetHolePercent() => m_fHoleDistXZ * 100f / GetClubDist();

    public bool IsVeryShortPutting() => IsAutoPutting() || m_fHoleDistXZ < VERY_SHORT_PUTT_DIST;

    public bool IsShortPutting() => IsPutting() && m_fHoleDistXZ < LONG_PUTT_DIST;

    public bool IsLongPutting() => IsPutting() && m_fHoleDistXZ >= LONG_PUTT_DIST;

    /// <summary>
    /// Whether this screen shows the path of the aimed shot. A rival's putt has no line, but that of a recorded round does.
    /// </summary>
    public bool IsShowSimBallSimulation => m_bMyPlayer || m_bMain && (!IsPutting() || IsReplayPlayer);

    /// <summary>
    /// The minimum distance of the aim in metres. A skill for long clubs excludes distances that a shorter club would reach without it.
    /// </summary>
    public float GetMinTargetDist() => GetMinTargetDist(m_eClubType);

    float GetMinTargetDist(eCLUB_TYPE club)
    {
        if (CUtil.GetClubGroup(club) == eCLUB_GROUP.CG_PUTTER) return MinPuttAimDistance;
        float min = GameEngine.m_fMinTargetDist;
        if (club > eCLUB_TYPE.CT_AW) return min;
        foreach (SKILL skill in (ReadOnlySpan<SKILL>)[Address.NormalSkill, Address.SpecialSkill])
            if (CSkillData.Instance.GetSkill(skill) is { m_eAvailableLastClub: < eCLUB_TYPE.CT_SW } info)
                min = MathF.Max(min, GetClubDist(info.m_eAvailableLastClub + 1));
        return MathF.Min(min, GetClubDist(club));
    }

    /// <summary>
    /// The places where the ball has rested on this hole. The record of a moving ball is left out, because its result isn't visible yet.
    /// </summary>
    public IEnumerable<Vector3> RestPositions => GetNetPlayer() is not { mRoundingRecords.mRecords.ShotRecordsList: var strokes } ? []
        : strokes.SkipLast(IsStrokeUnderWay && IsShotJudged ? 1 : 0).Select(static stroke => stroke.CurBallPos);

    /// <summary>The horizontal distance from the ball's current position to the cup.</summary>
    public float GetRemainDistance() => CUtil.GetDistXZ(GetBallPos(), Terrain.GetHolePos(GetBallPos()));

    /// <summary>
    /// Aims at the cup if the club reaches that far. The aim is longer for an uphill putt, and shorter for a downhill one.
    /// </summary>
    void SetTargetPinAtHole()
    {
        if (Target.Instance is not { } target) return;
        float distance = CUtil.GetDistXZ(m_sBallSourcePosition, Terrain.GetHolePos());
        Vector3 direction = BallMaths.UnitXZ(target.GetFullDistPosition() - m_sBallSourcePosition);
        if (IsPutting())
        {
            float heightDifference = Terrain.GetHoleHeightOut() - (m_sBallSourcePosition.Y - BALL_RADIUS);
            distance = MathF.Min(GetClubDist(), distance + 1f + 10f * heightDifference);
        }
        CGauge.Instance.m_fDefaultPuttDist = distance;
        if (GetClubDist() >= distance)
            target.Place(m_sBallSourcePosition + direction * distance, new AimMove { ForwardOnly = true });
    }

    public AutoPutt AutoPutt => field ??= new AutoPutt(this);

    public bool IsAutoPutting() => Swing.m_eAutoPuttType != AUTOPUTTTYPE.NOTAUTO;
}
