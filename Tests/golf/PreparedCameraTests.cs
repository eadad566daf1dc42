using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

/// <summary>What a prepared camera shows of a strike, and when the picture changes from it.</summary>
public class PreparedCameraTests : GolferTest
{
    static Camera Eye => Q4.CameraManager.Instance.MainCamera!;

    /// <summary>The picture turned after the ball at once, or flew over the course with it, and changed a moment later.</summary>
    [Theory]
    [InlineData(IMPACTCAMERASET.NORMAL_D03, 140f)]
    [InlineData(IMPACTCAMERASET.NORMAL_C01, 140f)]
    [InlineData(IMPACTCAMERASET.APPROACH_A04, 40f)]
    public void ThePictureChangesAsABallComesThroughAWormHole(IMPACTCAMERASET set, float distance)
    {
        LayBall(distance);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Golfer.m_eCinemaImpactCameraSet = set;
        Swing();
        Pilot.Until("the ball is in the ring", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT && CPhysics.Instance.GetCurTime() > 1.2f, 30f);
        Assert.True(CameraDirection.Instance!.IsPresetShown);
        while (true)
        {
            (Vector3 place, Vector3 look) = (Eye.Transform.Position, Eye.Transform.Forward);
            Pilot.Step();
            if (!CameraDirection.Instance.IsPresetShown) break;
            Assert.InRange(Turn.Angle(look, Eye.Transform.Forward), 0f, 2f);
            Assert.InRange(Vector3.Distance(place, Eye.Transform.Position), 0f, 1f);
        }
        Assert.InRange(Vector3.Distance(Eye.Transform.Position, Golfer.GetBallPos()), 0f, 40f);
    }
}
