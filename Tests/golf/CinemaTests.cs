using System.Numerics;
using pv;

namespace Plumefrolic.Tests;

public class CinemaTests : GolferTest
{
    static readonly CinemaShot Drive = new()
    {
        ShotSpeed = 0.055f, YAngle = 14f, TopSpin = -2800f, ShotCameraSet = IMPACTCAMERASET.NORMAL_B03, ShotEffect = CinemaShotEffect.Trail,
    };

    /// <summary>A story's shot is seen like any other, and the round knows nothing of it.</summary>
    [Theory]
    [InlineData(0f, 1f, false)]
    [InlineData(0.9f, 0.5f, false)]
    [InlineData(0f, 1f, true)]
    public void AScriptedShotLeavesTheRoundAsItWas(float skip, float speed, bool noAnimation)
    {
        Vector3 tee = Golfer.GetBallPos();
        int strokes = Golfer.GetHoleShotCount();
        Golfer.CinemaShot(Drive with { SwingSkipTime = skip, SwingSpeed = speed, NoAnimation = noAnimation });
        Pilot.Until("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_CINEMASHOT, 4f);
        Pilot.Seconds(1f);
        Assert.True(CameraDirection.Instance!.IsPresetShown);
        Pilot.Until("the scene is over", static () => Golfer.PlayerState == PLAYERSTATE.PS_CINEMA);
        Assert.True(CUtil.GetDistXZ(tee, Golfer.GetBallPos()) > 100f);

        Golfer.CinemaState(false);
        Assert.Equal(PLAYERSTATE.PS_AIM, Golfer.PlayerState);
        Assert.Equal(tee, Golfer.GetBallPos());
        Assert.Equal(strokes, Golfer.GetHoleShotCount());
        Swing();
        WaitForRest();
        Assert.Equal(strokes + 1, Golfer.GetHoleShotCount());
    }

    [Fact]
    public void AScriptedShotOfTheRoundCounts()
    {
        int strokes = Golfer.GetHoleShotCount();
        Golfer.CinemaShot(Drive with { GameShot = true });
        WaitForRest();
        Assert.Equal(strokes + 1, Golfer.GetHoleShotCount());
        Assert.InRange(CUtil.GetDistXZ(Golfer.GetBallPos(), CPhysics.Instance.m_sSourcePos), 0f, 0.1f);
    }
}
