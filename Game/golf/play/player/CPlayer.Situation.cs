using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>What kind of shot lies ahead.</content>
public partial class CPlayer
{
    public PuttGuides Green => field ??= new PuttGuides(this);

    const float LeastPuttAim = 1f;

    public bool IsPutting() => m_eClubGroup == eCLUB_GROUP.CG_PUTTER;

    public bool IsTShot() => m_bIsTShot;

    /// <summary>Off the green, whatever club.</summary>
    public bool IsApproachShot() => m_eBallTerrainType != eTERRAIN_TYPE.GREEN;

    /// <summary>With a wood or an iron. Wedges and putters are for short shots.</summary>
    public bool IsLongShot() => m_eClubType <= eCLUB_TYPE.CT_9I;

    /// <summary>How far the cup is away, in percent of the club's reach.</summary>
    public float GetHolePercent() => m_fHoleDistXZ * 100f / GetClubDist();

    public bool IsVeryShortPutting() => IsAutoPutting() || m_fHoleDistXZ < VERY_SHORT_PUTT_DIST;

    public bool IsShortPutting() => IsPutting() && m_fHoleDistXZ < LONG_PUTT_DIST;

    public bool IsLongPutting() => IsPutting() && m_fHoleDistXZ >= LONG_PUTT_DIST;

    /// <summary>
    /// Whether this screen shows where the aimed shot would go. The line of a rival's putt isn't shown; that of a recorded round is.
    /// </summary>
    public bool IsShowSimBallSimulation => m_bMyPlayer || m_bMain && (!IsPutting() || IsReplayPlayer);

    /// <summary>The nearest aim in metres. A skill for long clubs isn't for what a shorter club could do without it.</summary>
    public float GetLeastTargetDist() => GetLeastTargetDist(m_eClubType);

    float GetLeastTargetDist(eCLUB_TYPE club)
    {
        if (CUtil.GetClubGroup(club) == eCLUB_GROUP.CG_PUTTER) return LeastPuttAim;
        float least = Engine.m_fMinTargetDist;
        if (club > eCLUB_TYPE.CT_AW) return least;
        foreach (SKILL skill in (ReadOnlySpan<SKILL>)[Address.Shape, Address.Special])
            if (CSkillData.Instance.GetSkill(skill) is { m_eAvailableLastClub: < eCLUB_TYPE.CT_SW } info)
                least = MathF.Max(least, GetClubDist(info.m_eAvailableLastClub + 1));
        return MathF.Min(least, GetClubDist(club));
    }

    /// <summary>Where the ball has lain on this hole after its strokes. The records know of one while its ball still flies.</summary>
    public IEnumerable<Vector3> PlacesOfRest => GetNetPlayer() is not { mRoundingRecords.mRecords.ShotRecordsList: var strokes } ? []
        : strokes.SkipLast(IsStrokeUnderWay && IsShotJudged ? 1 : 0).Select(static stroke => stroke.CurBallPos);

    /// <summary>Over the ground to the cup, from where the ball lies now.</summary>
    public float GetRemainDistance() => CUtil.GetDistXZ(GetBallPos(), Terrain.GetHolePos(GetBallPos()));

    /// <summary>Aims at the cup if the club reaches beyond it. An uphill putt aims longer, a downhill one shorter.</summary>
    void SetTargetPinAtHole()
    {
        if (Target.Instance is not { } target) return;
        float distance = CUtil.GetDistXZ(m_sBallSourcePosition, Terrain.GetHolePos());
        Vector3 direction = BallMaths.UnitXZ(target.GetFullDistPosition() - m_sBallSourcePosition);
        if (IsPutting())
        {
            float climb = Terrain.GetHoleHeightOut() - (m_sBallSourcePosition.Y - BALL_RADIUS);
            distance = MathF.Min(GetClubDist(), distance + 1f + 10f * climb);
        }
        CGauge.Instance.m_fDefaultPuttDist = distance;
        if (GetClubDist() >= distance)
            target.Place(m_sBallSourcePosition + direction * distance, new AimMove { ForwardOnly = true });
    }

    public GivenPutt GivenPutt => field ??= new GivenPutt(this);

    public bool IsAutoPutting() => Swing.m_eAutoPuttType != AUTOPUTTTYPE.NOTAUTO;
}
