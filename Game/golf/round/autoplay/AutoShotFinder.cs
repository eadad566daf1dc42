using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Finds a golfer's aim by simulating shots: each trial corrects the error of the last one. It tries the cup first, and then places back
/// along the hole's line of play. The real ball isn't affected.
/// </summary>
sealed class AutoShotFinder(CPlayer golfer)
{
    const float MaxShotTime = 60f;
    const float TrialStep = 0.5f;

    /// <summary>The distance in metres between two tested places.</summary>
    const float SearchStep = 10f;

    /// <summary>If the cup is out of reach, the ball must stop within this distance of its place, in metres.</summary>
    const float FarCheck = 5f;

    /// <summary>The same for the only shot of a play-off, which must reach its random place.</summary>
    const float DrawnCheck = 0.2f;

    /// <summary>Metres beyond the cup at which a missed putt should stop.</summary>
    const float PastCup = 0.3f;

    /// <summary>The number of directions to try, at a short distance, if there is no other way.</summary>
    const int Directions = 12;
    const float ShortWay = 40f;

    readonly CPhysics simulator = new();
    Vector3 best;
    float min;
    bool bestHitThing;

    static AutoSimulationTable Table => AutoSimulationManager.Instance.SimulationTable;

    Vector3 Ball => golfer.m_sBallSourcePosition;

    /// <summary>The best aim found; by default the cup.</summary>
    public Vector3 Aim { get; private set; }

    /// <summary>
    /// Whether an obstacle threw back the ball of the last trial. Leaves only slow it down, and a course's own objects are meant to be hit.
    /// </summary>
    public bool IsThrownBack => simulator.m_IsOnlyBoundTreeLeaf is OBJECTTYPE.OT_TREE or OBJECTTYPE.OT_TREEWALL or OBJECTTYPE.OT_ROCK;

    /// <summary>Runs one trial per frame. Shots into a trunk or a wall are the last resort.</summary>
    /// <param name="accepts">Simulates a promising shot with the golfer's real skill, and decides whether to accept it.</param>
    public IEnumerator Find(Func<Vector3, bool> accepts)
    {
        Aim = Terrain.GetHolePos();
        if (golfer.IsPutting())
        {
            for (IEnumerator trying = FindDrop(); trying.MoveNext();) yield return null;
            yield break;
        }
        float reach = golfer.GetMaxReach();
        Vector3 goal = Terrain.IsExtraHole() ? BesidePin() : Terrain.GetHolePos();
        float approachCheck = Terrain.IsExtraHole() ? DrawnCheck
            : MathF.Max(CUtil.GetDistXZ(Ball, goal) * Table.Approach_Remain_Factor, Table.Approach_Remain_Min);
        foreach (bool anyLie in (bool[])[false, true])
            foreach (Vector3 point in Places(goal, reach, anyLie))
            {
                bool approach = point == goal;
                float check = approach ? approachCheck : FarCheck;
                foreach (object? _ in Try(point, check, GameEngine.m_nAutoExtraHoleShotMaxSimulationCount)) yield return null;
                bool good = min < check || approach && !bestHitThing && min < float.MaxValue;
                if (!good || !accepts(best) || IsThrownBack && !anyLie) continue;
                Aim = best;
                yield break;
            }
    }

    /// <summary>Searches for a shot into the cup. If there is none, the closest one is used.</summary>
    public IEnumerator FindDrop()
    {
        int tries = golfer.IsPutting() ? GameEngine.m_nAutoPuttMaxSimulationCount : GameEngine.m_nAutoChipShotMaxSimulationCount;
        foreach (object? _ in Try(Terrain.GetHolePos(), 0f, tries)) yield return null;
        Aim = best;
    }

    /// <summary>
    /// The cup if it can be reached, then places along the line of play back to the ball; if nothing else works, also the ground around.
    /// </summary>
    IEnumerable<Vector3> Places(Vector3 goal, float reach, bool anyLie)
    {
        if (CUtil.GetDistXZ(Ball, goal) <= reach) yield return goal;
        List<Vector3> line = [goal, .. Line().Reverse(), Ball];
        for (int i = 1; i < line.Count; i++)
        {
            if (CUtil.GetDistXZ(line[i - 1], Ball) > reach && CUtil.GetDistXZ(line[i], Ball) > reach) continue;
            float length = CUtil.GetDistXZ(line[i - 1], line[i]);
            for (float way = 0f; way < length; way += SearchStep)
                if (Vector3.Lerp(line[i - 1], line[i], way / length) is var point && IsPlace(point, reach, anyLie)) yield return point;
        }
        for (int i = 0; anyLie && i < Directions; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Directions);
            if (Ball + new Vector3(sin, 0f, cos) * ShortWay is var point && IsPlace(point, reach, anyLie)) yield return point;
        }
    }

    /// <summary>A random place near the pin for the only shot of a play-off. Its distance depends on the golfer's strength.</summary>
    Vector3 BesidePin()
    {
        Vector3 cup = Terrain.GetHolePos();
        int Tenth(eABILITY_TYPE stat) => golfer.GetPlayerStat(stat) / 10;
        float drawn = AINPCManager.Instance.GetMatchAIExtraHoleRandomDist(Tenth(eABILITY_TYPE.POWER), Tenth(eABILITY_TYPE.CONTROL),
            Tenth(eABILITY_TYPE.IMPACT));
        (float sin, float cos) = MathF.SinCos(RandomSource.Shared.Range(0f, MathF.Tau));
        return Terrain.GetTerrainHeightPosition(cup + new Vector3(sin, 0f, cos) * MathF.Min(drawn, CUtil.GetDistXZ(Ball, cup) * 0.5f));
    }

    static IEnumerable<Vector3> Line() => Terrain.GetSimulationLineRoot(0)?.Children.Select(static point => point.Position) ?? [];

    /// <summary>Excludes water, and places that are too close for a shot.</summary>
    bool IsPlace(Vector3 point, float reach, bool anyLie)
    {
        float away = CUtil.GetDistXZ(point, Ball);
        if (away > reach || away < SearchStep) return false;
        Terrain.GetGround(point, out eTERRAIN_TYPE lie);
        return !CTerrain.IsOBWaterTerrainType(lie) && (anyLie || lie is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.GREEN);
    }

    /// <summary>Corrects the aim until the ball stops close enough or drops into the cup.</summary>
    IEnumerable Try(Vector3 point, float check, int tries)
    {
        (best, min, bestHitThing) = (point, float.MaxValue, false);
        float wanted = CUtil.GetDistXZ(Ball, point) + (golfer.IsPutting() ? PastCup : 0f);
        (float length, float angle) = (wanted, 0f);
        for (int i = 0; i < tries; i++)
        {
            Vector3 aim = AimAt(point, angle, length);
            (Vector3 stop, eTERRAIN_TYPE lie) = Play(aim, out _);
            bool lost = CTerrain.IsOBWaterTerrainType(lie);
            float miss = lie == eTERRAIN_TYPE.HOLE ? 0f : CUtil.GetDistXZ(stop, point);
            if (!lost && miss < min) (min, best, bestHitThing) = (miss, aim, simulator.m_nBallObjectBoundCount > 0);
            if (!lost && miss <= check) yield break;
            float over = CUtil.GetDistXZ(Ball, stop) - wanted;
            length = MathF.Max(length - (lie == eTERRAIN_TYPE.BUNKER ? over * 0.5f : over), golfer.IsPutting() ? PastCup : 1f);
            angle += Turn(point - Ball) - Turn(stop - Ball);
            yield return null;
        }
    }

    static float Turn(Vector3 way) => MathF.Atan2(way.Z, way.X) * CConst.R2D;

    /// <summary>The aim for a ball that should go this far, at an angle in degrees to the direction of a place.</summary>
    Vector3 AimAt(Vector3 point, float angle, float length) =>
        Ball + CUtil.GetVectorRotateAroundYAxis(BallMaths.UnitXZ(point - Ball), Vector3.Zero, angle) * golfer.GetAimLength(length);

    /// <summary>The ball's final position after a perfect press, without random effects.</summary>
    public (Vector3 Stop, eTERRAIN_TYPE Lie) Play(Vector3 aim, out Strike strike)
    {
        Prepare();
        strike = golfer.Strikes.TryShot(simulator, aim);
        return Finish();
    }

    /// <summary>The ball's final position after the given strike.</summary>
    public (Vector3 Stop, eTERRAIN_TYPE Lie) Play(in Strike strike)
    {
        Prepare();
        simulator.StartPhysics(strike, ShotPurpose.TRIAL);
        return Finish();
    }

    void Prepare()
    {
        simulator.InitHole();
        simulator.m_pPlayer = golfer;
        simulator.SetPosition(Ball, replayshot: false);
    }

    (Vector3 Stop, eTERRAIN_TYPE Lie) Finish()
    {
        for (float played = 0f; !simulator.m_bBallTraceEnd && played < MaxShotTime; played += TrialStep)
            simulator.UpdatePhysics(isSimulate: true, TrialStep);
        return (simulator.BallStoppedPosition, simulator.BallStoppedTerrainType);
    }
}
