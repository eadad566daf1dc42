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
    const int MaxAttempts = 6;

    const int MaxPuttAttempts = 8;

    /// <summary>
    /// The tolerance in metres between the ball's position and that in a recording to follow, which is small because of putts.
    /// </summary>
    const float PositionTolerance = 0.02f;

    readonly AutoShotFinder finder = new(golfer);

    public Strike Strike { get; private set; }

    public eIMPACT_ZONE Zone { get; private set; }

    /// <summary>The position of the press in its zone, from 0 at the inner edge to 1 at the outer one.</summary>
    public float ZoneRatio { get; private set; }

    /// <summary>Whether the gauge is stopped before its middle.</summary>
    public bool IsEarly { get; private set; }

    /// <summary>The ball's final position.</summary>
    public Vector3 StopPosition { get; private set; }

    public eTERRAIN_TYPE StopLie { get; private set; }

    /// <summary>Set if the last ball was lost, so that this one must not be.</summary>
    public bool MustPlaySafe { get; set; }

    static AutoSimulationManager AutoSimulation => AutoSimulationManager.Instance;

    /// <summary>Takes several frames.</summary>
    public IEnumerator PlanShot()
    {
        if (TryRecordedStroke()) yield break;
        MustPlaySafe |= golfer.m_bIsOBWater;
        Strike = default; // the last strike was for another position
        for (IEnumerator search = finder.Find(TryAim); search.MoveNext();) yield return null;
        if (golfer.IsPutting()) PlanPutt(finder.Aim);
        else if (Strike.Target == default) TryAim(finder.Aim);
        MustPlaySafe = false;
    }

    /// <summary>
    /// Repeats a recorded player's stroke from this position if the ball stops at the same place. Strokes with found skills are excluded,
    /// because the golfer doesn't have them.
    /// </summary>
    bool TryRecordedStroke()
    {
        if (!golfer.m_bMyPlayer
            || Room.m_tMyPlayer.RecordedStroke is not { ShotInfo1: { skill2: SKILL.NONE or SKILL.COUNT } shotInfo } recorded
            || Vector3.Distance(recorded.BallPosition, golfer.m_sBallSourcePosition) > PositionTolerance) return false;
        Address previousAddress = golfer.Address;
        golfer.ApplyAddress(Address.FromShot(shotInfo, previousAddress) with
        {
            BallPosition = previousAddress.BallPosition,
            Wind = recorded.GetWind()
        });
        Strike = ReportedStroke.FromShot(shotInfo, golfer.Address).CreateStrike() with { PressedZone = shotInfo.impactZone };
        ChoosePress(shotInfo.impactZone);
        (StopPosition, StopLie) = finder.Play(Strike);
        bool isSame = StopLie == (eTERRAIN_TYPE)recorded.ShotInfoEx.endAreaType
            && (StopLie == eTERRAIN_TYPE.HOLE || Vector3.Distance(StopPosition, recorded.GetRestPosition()) <= PositionTolerance);
        if (!isSame) golfer.ApplyAddress(previousAddress);
        return isSame;
    }

    /// <summary>Plans a strike according to the golfer's skill, with random effects.</summary>
    bool TryAim(Vector3 aim)
    {
        golfer.AimAt(aim);
        if (Terrain.IsExtraHole())
        {
            PlanPlayOffShot(aim);
            return true;
        }
        for (int attempt = 0; attempt < (MustPlaySafe ? MaxAttempts : 1); attempt++)
        {
            PlanPress(attempt == MaxAttempts - 1 ? eIMPACT_ZONE.PERFECT : ChooseZone(aim));
            if (!CTerrain.IsOBWaterTerrainType(StopLie)) return true;
        }
        return !MustPlaySafe;
    }

    /// <summary>For the only shot of a play-off. The place already includes the random error, so the press adds none.</summary>
    void PlanPlayOffShot(Vector3 aim)
    {
        ChoosePress(ChooseZone(aim));
        (StopPosition, StopLie) = finder.Play(aim, out Strike strike);
        Strike = strike with { ImpactZone = Zone, PressedZone = Zone };
    }

    void PlanPress(eIMPACT_ZONE zone)
    {
        ChoosePress(zone);
        Strike = golfer.StrikeMaker.PlanStrike(Zone, ZoneRatio, IsEarly);
        (StopPosition, StopLie) = finder.Play(Strike);
    }

    void ChoosePress(eIMPACT_ZONE zone) =>
        (Zone, ZoneRatio, IsEarly) = (zone, AutoSimulation.GetZoneRatio(zone), RandomSource.Shared.Chance(0.5f));

    /// <summary>First decides whether the putt drops, and then plays it accordingly.</summary>
    void PlanPutt(Vector3 aim)
    {
        bool shouldDrop = AutoSimulation.IsPuttingHoleIn(golfer.m_fHoleDistXZ, golfer);
        float spread = AutoSimulation.SimulationTable.Put_Remain_Factor;
        for (int i = 0; i < MaxPuttAttempts; i++)
        {
            golfer.AimAt(shouldDrop ? aim : GetAimForMiss(aim, spread * (1f + i * 0.5f)));
            PlanPress(eIMPACT_ZONE.PERFECT);
            if (shouldDrop || StopLie != eTERRAIN_TYPE.HOLE) return;
        }
    }

    /// <summary>The aim for a missed putt, which is too short or too long and slightly to the side.</summary>
    Vector3 GetAimForMiss(Vector3 aim, float spread)
    {
        Vector3 ball = golfer.m_sBallSourcePosition;
        RandomSource random = RandomSource.Shared;
        float angle = (random.Chance(0.5f) ? 1f : -1f) * random.Range(0.3f, 1f) * spread * CConst.R2D * 0.5f;
        Vector3 offset = CUtil.GetVectorRotateAroundYAxis(aim - ball, Vector3.Zero, angle);
        return ball + offset * (1f + random.Range(-spread, spread));
    }

    eIMPACT_ZONE ChooseZone(Vector3 aim) => AutoSimulation.GetShotResult(
        golfer.m_eBallTerrainGroup, golfer.GetPlayerStat(eABILITY_TYPE.IMPACT), CUtil.GetDistXZ(golfer.m_sBallSourcePosition, aim),
        golfer.GetAbility(eABILITY_EFFECT.AUTOPERFECTSHOTRATE) * 0.01f, golfer.GetAbility(eABILITY_EFFECT.AUTONICESHOTRATE) * 0.01f);
}
