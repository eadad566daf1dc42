using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Finds a golfer's aim by simulating shots: each trial corrects the error of the last one. It tries the cup first, and then places back
/// along the hole's line of play. The real ball isn't affected.
/// </summary>
sealed class AutoShotFinder(CPlayer golfer)
{
    const float MaxSimulatedTime = 60f;
    const float SimulationStep = 0.5f;

    /// <summary>The distance in metres between two tested places.</summary>
    const float SearchStep = 10f;

    /// <summary>If the cup is out of reach, the ball must stop within this distance of its place, in metres.</summary>
    const float LayUpTolerance = 5f;

    /// <summary>The same for the only shot of a play-off, which must reach its random place.</summary>
    const float PlayOffTolerance = 0.2f;

    /// <summary>Metres beyond the cup at which a missed putt should stop.</summary>
    const float PuttOvershoot = 0.3f;

    /// <summary>The number of directions to try, at a short distance, if there is no other way.</summary>
    const int DirectionCount = 12;
    const float ShortDistance = 40f;

    readonly CPhysics simulator = new();
    Vector3 best;
    float min;
    bool bestHitObstacle;

    static AutoSimulationTable Table => AutoSimulationManager.Instance.SimulationTable;

    Vector3 Ball => golfer.m_sBallSourcePosition;

    /// <summary>The best aim found; by default the cup.</summary>
    public Vector3 Aim { get; private set; }

    /// <summary>
    /// Whether an obstacle threw back the ball of the last trial. Leaves only slow it down, and a course's own objects are meant to be hit.
    /// </summary>
    public bool HasBouncedBack => simulator.m_IsOnlyBoundTreeLeaf is OBJECTTYPE.OT_TREE or OBJECTTYPE.OT_TREEWALL or OBJECTTYPE.OT_ROCK;

    /// <summary>Runs one trial per frame. Shots into a trunk or a wall are the last resort.</summary>
    /// <param name="accepts">Simulates a promising shot with the golfer's real skill, and decides whether to accept it.</param>
    public IEnumerator Find(Func<Vector3, bool> accepts)
    {
        Aim = Terrain.GetHolePos();
        if (golfer.IsPutting())
        {
            for (IEnumerator search = FindShotIntoCup(); search.MoveNext();) yield return null;
            yield break;
        }
        float reach = golfer.GetMaxReach();
        Vector3 goal = Terrain.IsExtraHole() ? DrawPointNearPin() : Terrain.GetHolePos();
        float approachTolerance = Terrain.IsExtraHole() ? PlayOffTolerance
            : MathF.Max(CUtil.GetDistXZ(Ball, goal) * Table.Approach_Remain_Factor, Table.Approach_Remain_Min);
        foreach (bool anyLie in (bool[])[false, true])
            foreach (Vector3 point in GetTargetPoints(goal, reach, anyLie))
            {
                bool isApproach = point == goal;
                float tolerance = isApproach ? approachTolerance : LayUpTolerance;
                foreach (object? _ in CorrectAim(point, tolerance, GameEngine.m_nAutoExtraHoleShotMaxSimulationCount)) yield return null;
                bool isPromising = min < tolerance || isApproach && !bestHitObstacle && min < float.MaxValue;
                if (!isPromising || !accepts(best) || HasBouncedBack && !anyLie) continue;
                Aim = best;
                yield break;
            }
    }

    /// <summary>Searches for a shot into the cup. If there is none, the closest one is used.</summary>
    public IEnumerator FindShotIntoCup()
    {
        int maxTrials = golfer.IsPutting() ? GameEngine.m_nAutoPuttMaxSimulationCount : GameEngine.m_nAutoChipShotMaxSimulationCount;
        foreach (object? _ in CorrectAim(Terrain.GetHolePos(), 0f, maxTrials)) yield return null;
        Aim = best;
    }

    /// <summary>
    /// The cup if it can be reached, then places along the line of play back to the ball; if nothing else works, also the ground around.
    /// </summary>
    IEnumerable<Vector3> GetTargetPoints(Vector3 goal, float reach, bool anyLie)
    {
        if (CUtil.GetDistXZ(Ball, goal) <= reach) yield return goal;
        List<Vector3> line = [goal, .. GetLineOfPlay().Reverse(), Ball];
        for (int i = 1; i < line.Count; i++)
        {
            if (CUtil.GetDistXZ(line[i - 1], Ball) > reach && CUtil.GetDistXZ(line[i], Ball) > reach) continue;
            float length = CUtil.GetDistXZ(line[i - 1], line[i]);
            for (float distance = 0f; distance < length; distance += SearchStep)
                if (Vector3.Lerp(line[i - 1], line[i], distance / length) is var point && IsTarget(point, reach, anyLie))
                    yield return point;
        }
        for (int i = 0; anyLie && i < DirectionCount; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / DirectionCount);
            if (Ball + new Vector3(sin, 0f, cos) * ShortDistance is var point && IsTarget(point, reach, anyLie)) yield return point;
        }
    }

    /// <summary>A random place near the pin for the only shot of a play-off. Its distance depends on the golfer's strength.</summary>
    Vector3 DrawPointNearPin()
    {
        Vector3 cup = Terrain.GetHolePos();
        int GetTenth(eABILITY_TYPE stat) => golfer.GetPlayerStat(stat) / 10;
        float distance = AiOpponents.GetMatchAIExtraHoleRandomDist(GetTenth(eABILITY_TYPE.POWER), GetTenth(eABILITY_TYPE.CONTROL),
            GetTenth(eABILITY_TYPE.IMPACT));
        (float sin, float cos) = MathF.SinCos(RandomSource.Shared.Range(0f, MathF.Tau));
        return Terrain.GetTerrainHeightPosition(cup + new Vector3(sin, 0f, cos) * MathF.Min(distance, CUtil.GetDistXZ(Ball, cup) * 0.5f));
    }

    static IEnumerable<Vector3> GetLineOfPlay() => Terrain.GetSimulationLineRoot(0)?.Children.Select(static point => point.Position) ?? [];

    /// <summary>Excludes water, and places that are too close for a shot.</summary>
    bool IsTarget(Vector3 point, float reach, bool anyLie)
    {
        float distance = CUtil.GetDistXZ(point, Ball);
        if (distance > reach || distance < SearchStep) return false;
        Terrain.GetGroundPoint(point, out eTERRAIN_TYPE lie);
        return !CTerrain.IsOBWaterTerrainType(lie) && (anyLie || lie is eTERRAIN_TYPE.FAIRWAY or eTERRAIN_TYPE.GREEN);
    }

    /// <summary>Corrects the aim until the ball stops close enough or drops into the cup.</summary>
    IEnumerable CorrectAim(Vector3 point, float tolerance, int maxTrials)
    {
        (best, min, bestHitObstacle) = (point, float.MaxValue, false);
        float targetDistance = CUtil.GetDistXZ(Ball, point) + (golfer.IsPutting() ? PuttOvershoot : 0f);
        (float length, float angle) = (targetDistance, 0f);
        for (int i = 0; i < maxTrials; i++)
        {
            Vector3 aim = ComputeAim(point, angle, length);
            (Vector3 restPoint, eTERRAIN_TYPE lie) = Play(aim, out _);
            bool isLost = CTerrain.IsOBWaterTerrainType(lie);
            float missDistance = lie == eTERRAIN_TYPE.HOLE ? 0f : CUtil.GetDistXZ(restPoint, point);
            if (!isLost && missDistance < min) (min, best, bestHitObstacle) = (missDistance, aim, simulator.m_nBallObjectBoundCount > 0);
            if (!isLost && missDistance <= tolerance) yield break;
            float excess = CUtil.GetDistXZ(Ball, restPoint) - targetDistance;
            length = MathF.Max(length - (lie == eTERRAIN_TYPE.BUNKER ? excess * 0.5f : excess), golfer.IsPutting() ? PuttOvershoot : 1f);
            angle += GetAngle(point - Ball) - GetAngle(restPoint - Ball);
            yield return null;
        }
    }

    static float GetAngle(Vector3 offset) => MathF.Atan2(offset.Z, offset.X) * CConst.R2D;

    /// <summary>The aim for a ball that should go this far, at an angle in degrees to the direction of a place.</summary>
    Vector3 ComputeAim(Vector3 point, float angle, float length) =>
        Ball + CUtil.GetVectorRotateAroundYAxis(BallMaths.UnitXZ(point - Ball), Vector3.Zero, angle) * golfer.GetAimDistance(length);

    /// <summary>The ball's final position after a perfect press, without random effects.</summary>
    public (Vector3 Stop, eTERRAIN_TYPE Lie) Play(Vector3 aim, out Strike strike)
    {
        ResetSimulator();
        strike = golfer.StrikeMaker.LaunchTrialShot(simulator, aim);
        return RunSimulation();
    }

    /// <summary>The ball's final position after the given strike.</summary>
    public (Vector3 Stop, eTERRAIN_TYPE Lie) Play(in Strike strike)
    {
        ResetSimulator();
        simulator.StartPhysics(strike, ShotPurpose.TRIAL);
        return RunSimulation();
    }

    void ResetSimulator()
    {
        simulator.InitHole();
        simulator.m_pPlayer = golfer;
        simulator.SetPosition(Ball, replayshot: false);
    }

    (Vector3 Stop, eTERRAIN_TYPE Lie) RunSimulation()
    {
        for (float simulatedTime = 0f; !simulator.m_bBallTraceEnd && simulatedTime < MaxSimulatedTime; simulatedTime += SimulationStep)
            simulator.UpdatePhysics(isSimulate: true, SimulationStep);
        return (simulator.BallStoppedPosition, simulator.BallStoppedTerrainType);
    }
}
