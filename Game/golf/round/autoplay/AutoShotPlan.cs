using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Plans a whole shot before it is played: the aim, the quality of the press, and where the ball will stop. This avoids losing two balls in
/// a row.
/// </summary>
public sealed class AutoShotPlan(CPlayer golfer)
{
    /// <summary>The number of attempts to avoid losing another ball.</summary>
    const int MaxReplans = 6;

    const int PuttTries = 8;

    /// <summary>
    /// The tolerance in metres between the ball's position and that in a recording to follow, which is small because of putts.
    /// </summary>
    const float SamePlace = 0.02f;

    readonly AutoShotFinder finder = new(golfer);

    public Strike Strike { get; private set; }

    public eIMPACT_ZONE Zone { get; private set; }

    /// <summary>The position of the press in its zone, and the side of the middle.</summary>
    public float Ratio { get; private set; }

    public bool Early { get; private set; }

    /// <summary>The ball's final position.</summary>
    public Vector3 Stop { get; private set; }

    public eTERRAIN_TYPE StopLie { get; private set; }

    /// <summary>Set if the last ball was lost, so that this one must not be.</summary>
    public bool MustPlaySafe { get; set; }

    static AutoSimulationManager Odds => AutoSimulationManager.Instance;

    /// <summary>Takes several frames.</summary>
    public IEnumerator Make()
    {
        if (TryKnownStroke()) yield break;
        MustPlaySafe |= golfer.m_bIsOBWater;
        Strike = default; // the last strike was for another position
        for (IEnumerator looking = finder.Find(Settle); looking.MoveNext();) yield return null;
        if (golfer.IsPutting()) SettlePutt(finder.Aim);
        else if (Strike.Target == default) Settle(finder.Aim);
        MustPlaySafe = false;
    }

    /// <summary>
    /// Repeats a recorded player's stroke from this position if the ball stops at the same place. Strokes with found skills are excluded,
    /// because the golfer doesn't have them.
    /// </summary>
    bool TryKnownStroke()
    {
        if (!golfer.m_bMyPlayer || Room.m_tMyPlayer.RecordedStroke is not { ShotInfo1: { skill2: SKILL.NONE or SKILL.COUNT } told } known
            || Vector3.Distance(known.BallPosition, golfer.m_sBallSourcePosition) > SamePlace) return false;
        Address own = golfer.Address;
        golfer.Take(Address.Of(told, own) with { Ball = own.Ball, Wind = known.GetWind() });
        Strike = ReportedStroke.Of(told, golfer.Address).Repeat() with { Pressed = told.impactZone };
        ChoosePress(told.impactZone);
        (Stop, StopLie) = finder.Play(Strike);
        bool isSame = StopLie == (eTERRAIN_TYPE)known.ShotInfoEx.endAreaType
            && (StopLie == eTERRAIN_TYPE.HOLE || Vector3.Distance(Stop, known.GetRest()) <= SamePlace);
        if (!isSame) golfer.Take(own);
        return isSame;
    }

    /// <summary>Plans a strike according to the golfer's skill, with random effects.</summary>
    bool Settle(Vector3 aim)
    {
        golfer.TakeAim(aim);
        if (CTerrain.Instance.IsExtraHole())
        {
            Place(aim);
            return true;
        }
        for (int thought = 0; thought < (MustPlaySafe ? MaxReplans : 1); thought++)
        {
            Press(thought == MaxReplans - 1 ? eIMPACT_ZONE.PERFECT : ChooseZone(aim));
            if (!CTerrain.IsOBWaterTerrainType(StopLie)) return true;
        }
        return !MustPlaySafe;
    }

    /// <summary>For the only shot of a play-off. The place already includes the random error, so the press adds none.</summary>
    void Place(Vector3 aim)
    {
        ChoosePress(ChooseZone(aim));
        (Stop, StopLie) = finder.Play(aim, out Strike strike);
        Strike = strike with { Zone = Zone, Pressed = Zone };
    }

    void Press(eIMPACT_ZONE zone)
    {
        ChoosePress(zone);
        Strike = golfer.Strikes.PlanStrike(Zone, Ratio, Early);
        (Stop, StopLie) = finder.Play(Strike);
    }

    void ChoosePress(eIMPACT_ZONE zone) => (Zone, Ratio, Early) = (zone, Odds.GetZoneRatio(zone), RandomSource.Shared.Chance(0.5f));

    /// <summary>First decides whether the putt drops, and then plays it accordingly.</summary>
    void SettlePutt(Vector3 aim)
    {
        bool drops = Odds.IsPuttingHoleIn(golfer.m_fHoleDistXZ, golfer);
        float spread = Odds.SimulationTable.Put_Remain_Factor;
        for (int i = 0; i < PuttTries; i++)
        {
            golfer.TakeAim(drops ? aim : Miss(aim, spread * (1f + i * 0.5f)));
            Press(eIMPACT_ZONE.PERFECT);
            if (drops || StopLie != eTERRAIN_TYPE.HOLE) return;
        }
    }

    /// <summary>The aim for a missed putt, which is too short or too long and slightly to the side.</summary>
    Vector3 Miss(Vector3 aim, float fraction)
    {
        Vector3 ball = golfer.m_sBallSourcePosition;
        RandomSource random = RandomSource.Shared;
        float aside = (random.Chance(0.5f) ? 1f : -1f) * random.Range(0.3f, 1f) * fraction * CConst.R2D * 0.5f;
        Vector3 way = CUtil.GetVectorRotateAroundYAxis(aim - ball, Vector3.Zero, aside);
        return ball + way * (1f + random.Range(-fraction, fraction));
    }

    eIMPACT_ZONE ChooseZone(Vector3 aim) => Odds.GetShotResult(
        golfer.m_eBallTerrainGroup, golfer.GetPlayerStat(eABILITY_TYPE.IMPACT), CUtil.GetDistXZ(golfer.m_sBallSourcePosition, aim),
        golfer.GetAbility(eABILITY_EFFECT.AUTOPERFECTSHOTRATE) * 0.01f, golfer.GetAbility(eABILITY_EFFECT.AUTONICESHOTRATE) * 0.01f);
}
