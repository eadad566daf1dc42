/*
 * Plays shots on small built grounds and on real holes and checks the trace that CPhysics records
 * for them: positions, terrain types and spin per sample. A shot is computed into these records,
 * and ReplayPhysics then walks through them in time steps. Two balls are in use, the inherited
 * Ball and the shared CPhysics.Instance, so that one can simulate while the other is shown.
 * Ground, wind and ball position must be set before a shot starts, because the computed trace
 * depends on them.
 */
using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class TraceTests : BallTest
{
    /// <summary>On the first hole, in wind: the shot that is shown frame by frame must be the same as the one simulated before.</summary>
    [Fact]
    public void A_shot_is_the_same_however_it_is_computed()
    {
        LoadHole(1);
        CTerrain.Instance.SetWind(4.5, 60);
        Vector3 tee = CTerrain.Instance.m_sTShotPos;
        CPhysics visibleBall = CPhysics.Instance;
        foreach (CPhysics physics in (CPhysics[])[Ball, visibleBall]) physics.SetPosition(tee, false);
        ShotLaunch launch = Ball.RunSimulate(eCLUB_TYPE.CT_1W, 210f, 210f);

        // The trial is computed in one step of 100 seconds, long enough to reach the end of the
        // trace at once.
        StartShot(Ball, ShotPurpose.TRIAL);
        Ball.UpdatePhysics(true, 100f);
        StartShot(visibleBall, ShotPurpose.PLAY);
        for (int frame = 0; !visibleBall.m_bBallTraceEnd; frame++)
        {
            // The frames last 0.01, 0.36 and 0.71 seconds in turn, so a result that depended on
            // the frame length would differ from the trial.
            visibleBall.UpdatePhysics(false, frame % 3 * 0.35f + 0.01f);
            // A simulation between two frames, with another club, must disturb neither the visible
            // shot nor the records of the trial, which are compared below.
            Ball.RunSimulate(eCLUB_TYPE.CT_7I, 90f, 130f);
        }

        Assert.Equal(Ball.m_nBallTraceOffset, visibleBall.m_nBallTraceOffset);
        Assert.Equal(Ball.m_sBallPosRecord, visibleBall.m_sBallPosRecord);
        Assert.Equal(Ball.m_eTerrainTypeRecord, visibleBall.m_eTerrainTypeRecord);
        // Two equal traces could both be wrong, so the rest position must also be plausible for a
        // shot aimed at Z = 200.
        Assert.InRange(visibleBall.BallStoppedPosition.Z, 150f, 260f);

        // Both balls get the same strike. The angle and side spin replace those of the simulated
        // launch, so that the path also bends sideways.
        void StartShot(CPhysics physics, ShotPurpose purpose) =>
            physics.StartPhysics(new Strike(eCLUB_TYPE.CT_1W, launch with { XZAngle = 1f, SideSpin = 150f }, new Vector3(0f, 0f, 200f)),
                purpose);
    }

    /// <summary>Recorded rounds rely on this: a flight must never change by a bit, on any build or system.</summary>
    [Fact]
    public void A_flight_is_the_same_to_the_last_bit()
    {
        AddGround("coll_FAIRWAY", slope: 2f);
        CTerrain.Instance.SetWind(7.3, 200);
        Ball.SetPosition(GetPointOnGround(20f), false);
        Play(eCLUB_TYPE.CT_5I, new ShotLaunch(0f, 21.37f, -2.1f, 0.0451f, -4321f, 333f));

        // An FNV-1a hash, fed with whole 32-bit values instead of bytes. It takes the raw bits of
        // each coordinate, so even 0 and -0 count as different, and it relies on the product
        // wrapping at 32 bits.
        uint hash = 2166136261;
        // Covers the samples up to and including the first terrain bound, so bounces and roll do
        // not affect the hash.
        for (int i = 0; i <= Ball.m_nBallTerrainBoundIndexRecord[0]; i++)
            foreach (float value in (float[])[Ball.m_sBallPosRecord[i].X, Ball.m_sBallPosRecord[i].Y, Ball.m_sBallPosRecord[i].Z])
                hash = (hash ^ BitConverter.SingleToUInt32Bits(value)) * 16777619;
        Assert.Equal(1326929177u, hash);
    }

    /// <summary>What happens in the last sample must be visible and audible, too, such as a ball that plugs in sand.</summary>
    [Fact]
    public void A_shot_is_shown_to_its_last_sample()
    {
        AddGround("coll_GREEN");
        // The many speeds make the traces end at different points within the 0.1 second steps of
        // the replay.
        for (float speed = 0.3f; speed < 2f; speed += 0.05f)
        {
            Launch(GetPointOnGround(20f), speed, eCLUB_TYPE.CT_MP);
            while (!Ball.ReplayPhysics(isSimulate: true, 0.1f, stopAtTerrainBound: true)) { }
            Assert.Equal(Ball.m_nBallTraceOffset, Ball.GetCurTraceOffset());
        }
    }

    /// <summary>A player who skips the flight must not see the ball at an earlier bounce again.</summary>
    [Fact]
    public void The_ball_only_moves_forward_after_a_jump_ahead()
    {
        AddGround("coll_FAIRWAY");
        CPhysics visibleBall = CPhysics.Instance;
        visibleBall.SetPosition(GetPointOnGround(20f), false);
        Play(visibleBall, eCLUB_TYPE.CT_5I, new ShotLaunch(0f, 15f, 0f, 0.04f, -3000f, 0f), GetPointOnGround(200f));
        // Without a second bounce, the jump below would have no earlier bounce to fall back to.
        Assert.True(visibleBall.m_nBallTerrainBoundCount > 1);

        visibleBall.ReplayPhysics(isSimulate: false, visibleBall.m_fBallTraceTime - 0.3f, stopAtTerrainBound: false);
        int offsetAfterJump = visibleBall.GetCurTraceOffset();
        visibleBall.ReplayPhysics(isSimulate: false, 0.02f, stopAtTerrainBound: true);

        // 0.02 seconds are four samples of 0.005 seconds. One sample of tolerance allows for
        // rounding, while a return to an earlier bounce would be far outside it.
        Assert.Equal(offsetAfterJump + 4, visibleBall.GetCurTraceOffset(), 1d);
    }

    /// <summary>However long it has spun in the air, it must visibly roll on its last metre.</summary>
    [Fact]
    public void A_ball_arriving_from_afar_spins_as_it_rolls()
    {
        AddGround("coll_GREEN");
        Launch(GetPointOnGround(20f), 40f, eCLUB_TYPE.CT_5I, angle: 15f, backSpin: 6000f);
        // Searches backwards from the end for the last sample in which the ball still moves at 0.1
        // m/s or more. Slower samples turn it too little for a useful comparison.
        int index = Ball.m_nBallTraceOffset;
        while (GetSpeed(index) < 0.1f) index--;

        float turnAngle = Ball.m_fBallRenderSpinPitchRecord[index] - Ball.m_fBallRenderSpinPitchRecord[index - 1];

        // Rolling without slipping turns the ball by distance / radius, here converted to degrees:
        // a path as long as the radius would give 57.3 degrees.
        Assert.Equal(GetSpeed(index) * pv.CConst.S_UNIT_SEC / pv.CConst.BALL_RADIUS * 180f / MathF.PI, turnAngle, 0.1f);

        static float GetSpeed(int i) => Vector3.Distance(Ball.m_sBallPosRecord[i], Ball.m_sBallPosRecord[i - 1]) / pv.CConst.S_UNIT_SEC;
    }

    /// <summary>Otherwise, it would draw its groove over the grass, up to where it rests.</summary>
    [Fact]
    public void A_ball_that_only_touches_sand_does_not_roll_through_it()
    {
        AddGround("coll_GREEN");
        // A strip of sand 2 cm wide and half a millimetre high, narrow enough for a putt to touch
        // it and leave again.
        AddGround("coll_BUNKER", fromX: 20.1f, toX: 20.12f, height: 0.0005f);
        var touchCount = 0;
        for (float speed = 3f; speed < 8f; speed += 0.1f)
        {
            Launch(GetPointOnGround(20f), speed, eCLUB_TYPE.CT_MP);
            // Counts the putts with a recorded start of rolling in sand but no recorded end, where
            // 0 means none. These are the ones that could stay in the rolling state.
            if (Ball is { m_nBunkerRollStartTraceOffset: > 0, m_nBunkerRollEndTraceOffset: 0 }) touchCount++;
            while (!Ball.ReplayPhysics(isSimulate: true, 0.1f, stopAtTerrainBound: true)) { }
            Assert.False(Ball.IsBunkerRollState());
        }
        // Ensures that the range of speeds really produced the case. Otherwise, the test would
        // pass without checking anything.
        Assert.NotEqual(0, touchCount);
    }

    [Fact]
    public void Objects_at_a_tee_stop_balls_and_change_no_other_shot()
    {
        HoleScene scene = ReadHoleScene(1);
        List<Vector3> GetRestPositions(HoleScene hole)
        {
            // A new world for each run keeps the colliders of one run out of the next.
            RayWorld.Current = new RayWorld();
            LoadHole(hole);
            Vector3 tee = CTerrain.Instance.m_sTShotPos;
            var restPositions = new List<Vector3>();
            // 31 shots, where index i stands for the angle -60 + 4 * i.
            for (float angle = -60f; angle <= 60f; angle += 4f)
            {
                Ball.SetPosition(tee, false);
                Play(Ball, eCLUB_TYPE.CT_5I, new ShotLaunch(0f, 4f, angle, 0.04f, -1500f, 0f), tee + Vector3.UnitZ * 100f);
                restPositions.Add(Ball.BallStoppedPosition);
            }
            return restPositions;
        }

        List<Vector3> restsWithoutTeeObjects =
            GetRestPositions(scene with
            {
                Colliders = [.. scene.Colliders.Where(collider => !collider.Name.EndsWith("_tee", StringComparison.Ordinal))]
            });
        List<Vector3> restsWithTeeObjects = GetRestPositions(scene);

        // The end of a range is exclusive: indexes 12 to 18 are the angles from -12 to 12 degrees.
        // Their rest positions must be exactly equal.
        Assert.Equal(restsWithoutTeeObjects[12..19], restsWithTeeObjects[12..19]); // up to 12 degrees beside the way ahead
        // At least one shot must end 20 m shorter, which shows that the objects do stop balls. The
        // lengths count from the origin of the world, not from the tee.
        Assert.Contains(restsWithoutTeeObjects.Zip(restsWithTeeObjects), static shot => shot.Second.Length() < shot.First.Length() - 20f);
    }

    [Fact]
    public void Wild_shots_over_a_real_hole_all_come_to_rest()
    {
        LoadHole(9);
        // All shots take their values from this one sequence, so an additional draw changes the
        // shots after it.
        var random = new RandomSource(3);
        for (int i = 0; i < 150; i++)
        {
            Ball.SetPosition(GetPointOnGround(random.Range(-60f, 60f), random.Range(-40f, 320f)), false);
            var launch = new ShotLaunch(0f, random.Range(-5f, 90f), random.Range(-180f, 180f), random.Range(0f, 0.1f),
                random.Range(-9000f, 5000f), random.Range(-4000f, 4000f));
            Play((eCLUB_TYPE)random.Range(0, 19), launch);

            Vector3 restPosition = Ball.BallStoppedPosition;
            // One sum is enough to test three coordinates, since a NaN or an infinity in any of
            // them makes it non-finite.
            Assert.True(float.IsFinite(restPosition.X + restPosition.Y + restPosition.Z), $"shot {i} ends at {restPosition}");
            bool hasGround = CTerrain.Instance.GetTerrainInfo(restPosition, out float height, out _, out eTERRAIN_TYPE lie, out _);
            // A ball in a water hazard needs no ground below it. Any other must lie within 0.3 m
            // of the ground's height, above or below.
            Assert.True(Ball.m_bWaterHazardIn || hasGround && MathF.Abs(restPosition.Y - height) < 0.3f,
                $"shot {i} ends {restPosition.Y - height} m above {lie}");
            Assert.InRange(Ball.m_fBallTraceTime, 0f, 49f);
        }
    }
}
