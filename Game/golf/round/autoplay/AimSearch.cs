using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Finds where to aim by playing the shot in the mind: each trial allows for what the last one missed. The ball on the course never knows.
/// </summary>
sealed class AimSearch
{
    const int MostTries = 8;
    const float LongestShot = 60f;
    const float TrialStep = 0.5f;

    /// <summary>Metres beyond the cup at which a putt that misses it should stop.</summary>
    const float PastCup = 0.3f;

    /// <summary>A lost ball is worse than any other miss.</summary>
    const float Lost = 1000f;

    readonly CPhysics simulator = new();
    CPlayer golfer = null!;
    Vector3 aim;
    Vector3 best;
    float least;
    int tries;

    public void Begin(CPlayer player)
    {
        golfer = player;
        aim = best = Target.PinPosition;
        least = float.MaxValue;
        tries = 0;
    }

    /// <summary>Tries once more, which is enough for a frame.</summary>
    /// <returns>False when the aim is as good as it gets.</returns>
    public bool Step()
    {
        if (tries++ < MostTries && !Try()) return true;
        Aim(best);
        return false;
    }

    static void Aim(Vector3 place) => Target.Instance?.SetPosition(place, refreshPlayerDirection: true, resetPin: false, forwardOnly: false);

    /// <returns>Whether nothing better needs to be looked for.</returns>
    bool Try()
    {
        Aim(aim);
        (Vector3 stop, eTERRAIN_TYPE lie) = Play();
        Vector3 cup = CTerrain.Instance.GetHolePos();
        bool lost = CTerrain.IsOBWaterTerrainType(lie);
        bool reaches = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, cup) <= golfer.GetClubDist();
        float miss = lie == eTERRAIN_TYPE.HOLE ? 0f : CUtil.GetDistXZ(stop, cup) + (lost ? Lost : 0f);
        if (miss < least) (least, best) = (miss, Target.PinPosition);
        if (miss == 0f || !reaches && !lost) return true;
        Correct(stop, cup);
        return false;
    }

    (Vector3 Stop, eTERRAIN_TYPE Lie) Play()
    {
        simulator.InitHole();
        simulator.m_pPlayer = golfer;
        simulator.SetPosition(golfer.m_sBallSourcePosition, replayshot: false);
        golfer.LaunchPerfectly(simulator, Target.PinPosition);
        for (float played = 0f; !simulator.m_bBallTraceEnd && played < LongestShot; played += TrialStep) simulator.UpdatePhysics(isSimulate: true, TrialStep);
        return (simulator.BallStoppedPosition, simulator.BallStoppedTerrainType);
    }

    void Correct(Vector3 stop, Vector3 cup)
    {
        Vector3 ball = golfer.m_sBallSourcePosition;
        float wanted = CUtil.GetDistXZ(ball, cup) + (golfer.IsPutting() ? PastCup : 0f);
        float length = CUtil.GetDistXZ(ball, aim) + wanted - CUtil.GetDistXZ(ball, stop);
        Vector3 direction = BallMaths.UnitXZ(aim - ball);
        Vector3 turned = CUtil.GetVectorRotateAroundYAxis(direction, Vector3.Zero, Angle(cup - ball) - Angle(stop - ball));
        aim = ball + turned * Math.Clamp(length, golfer.GetLeastTargetDist(), golfer.GetClubDist());
    }

    static float Angle(Vector3 way) => MathF.Atan2(way.Z, way.X) * CConst.R2D;

    /// <summary>Nobody hits what he aims at.</summary>
    public void Waver(float degrees, float share)
    {
        Vector3 ball = golfer.m_sBallSourcePosition;
        RandomSource random = RandomSource.Shared;
        Vector3 way = CUtil.GetVectorRotateAroundYAxis(Target.PinPosition - ball, Vector3.Zero, random.Range(-degrees, degrees));
        Aim(ball + way * (1f + random.Range(-share, share)));
    }
}
