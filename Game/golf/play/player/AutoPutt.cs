using System.Collections.Immutable;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Putts so short that nobody misses them: the golfer plays them without being asked.</summary>
public sealed class AutoPutt(CPlayer golfer)
{
    /// <summary>In metres, so that the ball doesn't stop on the lip.</summary>
    const float ExtraLength = 0.1f;

    /// <summary>Metres that are added for the shortest putts, so that slopes don't matter.</summary>
    const float TapInExtraLength = 1f;

    /// <summary>The seconds until a conceded putt is struck, and until the end of its backswing.</summary>
    const int ConcedeImpactIndex = 2;
    public const float ConcedeTopTime = 1f;

    static readonly ImmutableArray<float>[] ConcedeTimes =
        [AUTOPUTT_OFFSET_D01, AUTOPUTT_OFFSET_D02, AUTOPUTT_OFFSET_D03, AUTOPUTT_OFFSET_D04, AUTOPUTT_OFFSET_D05, AUTOPUTT_OFFSET_D06];

    /// <summary>A putt is conceded if it makes par or better, but never against an opponent.</summary>
    public AUTOPUTTTYPE GetAutoPuttType()
    {
        if (Room.IsVersusRule || golfer.IsAutoPlaying || !golfer.IsPutting()
            || golfer.GetCurHoleScore() > eSCORE.SCORE_PAR) return AUTOPUTTTYPE.NOTAUTO;
        return golfer.m_fHoleDistXZ < GameEngine.m_fShortAutoPuttDist ? AUTOPUTTTYPE.SHORTAUTO
            : golfer.m_fHoleDistXZ < GameEngine.m_fLongAutoPuttDist ? AUTOPUTTTYPE.LONGAUTO
            : AUTOPUTTTYPE.NOTAUTO;
    }

    internal void StartAutoPutt()
    {
        CGauge gauge = CGauge.Instance;
        Target.Instance?.SetPosition(Terrain.GetHolePos());
        gauge.SetSlope();
        float length = (golfer.m_fHoleDistXZ + ExtraLength) * (1f + gauge.m_fSlopeFB * 0.08f);
        if (golfer.Swing.m_eAutoPuttType == AUTOPUTTTYPE.SHORTAUTO) length += TapInExtraLength;
        float halfCupAngle = BallMaths.Atan(Terrain.GetHoleRadius(Terrain.GetHolePos()) / golfer.m_fHoleDistXZ) * R2D;
        Target.Instance?.RotateTarget(gauge.m_fSlopeLR * halfCupAngle * -0.1f);
        gauge.m_fPowerPercent = length * 100f / golfer.GetClubDist();
        gauge.SetCursorTime(CGauge.GetBarGaugeImpactTime());
        gauge.CatchImpactZone(randomgauge: false);
        golfer.StartShot();
    }

    public float GetConcedeImpactTime() => ConcedeTimes[Math.Clamp((int)golfer.mCharType, 0, ConcedeTimes.Length - 1)][ConcedeImpactIndex];
}
