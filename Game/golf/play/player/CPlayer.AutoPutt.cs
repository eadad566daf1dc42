using System.Collections.Immutable;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Putts so short that nobody misses them: the golfer plays them without being asked.</content>
public partial class CPlayer
{
    /// <summary>A little beyond the cup, so that the ball doesn't die on its lip.</summary>
    const float PastCup = 0.1f;

    /// <summary>Seconds until a conceded putt is touched, and until its golfer has drawn back.</summary>
    const int ConcedeImpact = 2;
    public const float ConcedeTop = 1f;

    static readonly ImmutableArray<float>[] Concede =
        [AUTOPUTT_OFFSET_D01, AUTOPUTT_OFFSET_D02, AUTOPUTT_OFFSET_D03, AUTOPUTT_OFFSET_D04, AUTOPUTT_OFFSET_D05, AUTOPUTT_OFFSET_D06];

    public bool IsAutoPutting() => Swing.m_eAutoPuttType != AUTOPUTTTYPE.NOTAUTO;

    /// <summary>Only a score that is still worth having is given, and never against somebody.</summary>
    public AUTOPUTTTYPE GetAutoPuttType()
    {
        if (Room.IsMultiGame || Room.IsMatchRule || IsAutoPlaying || !IsPutting() || GetCurHoleScore() > eSCORE.SCORE_PAR) return AUTOPUTTTYPE.NOTAUTO;
        return m_fHoleDistXZ < Engine.m_fShortAutoPuttDist ? AUTOPUTTTYPE.SHORTAUTO
            : m_fHoleDistXZ < Engine.m_fLongAutoPuttDist ? AUTOPUTTTYPE.LONGAUTO
            : AUTOPUTTTYPE.NOTAUTO;
    }

    void StartAutoPutt()
    {
        CGauge gauge = CGauge.Instance;
        Target.Instance?.SetPosition(Terrain.GetHolePos(), refreshPlayerDirection: true, resetPin: false, forwardOnly: false);
        gauge.SetSlope();
        gauge.m_fPowerPercent = (m_fHoleDistXZ + PastCup) * (1f + gauge.m_fSlopeFB * 0.08f) * 100f / GetClubDist();
        gauge.SetCursorTime(CGauge.GetBarGaugeImpactTime());
        gauge.CatchImpactZone(randomgauge: false);
        StartShot();
    }

    public float GetConcedeImpactTime() => Concede[Math.Clamp((int)mCharType, 0, Concede.Length - 1)][ConcedeImpact];
}
