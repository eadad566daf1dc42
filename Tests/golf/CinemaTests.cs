using System.Numerics;
using pv;

namespace Plumefrolic.Tests;

public class CinemaTests : GolferTest
{
    static readonly CinemaShot Drive = new()
    {
        ShotSpeed = 0.055f, YAngle = 14f, TopSpin = -2800f, ShotCameraSet = IMPACTCAMERASET.NORMAL_B03, ShotEffect = CinemaShotEffect.Trail,
    };

    /// <summary>A shot in a story's scene looks like any other, but the round doesn't count it.</summary>
    [Theory]
    [InlineData(0f, 1f, false)]
    [InlineData(0.9f, 0.5f, false)]
    [InlineData(0f, 1f, true)]
    public void A_scripted_shot_leaves_the_round_unchanged(float skippedFraction, float speed, bool noAnimation)
    {
        Vector3 tee = Golfer.GetBallPos();
        int strokes = Golfer.GetHoleShotCount();
        Golfer.Cinema.CinemaShot(Drive with { SwingSkipTime = skippedFraction, SwingSpeed = speed, NoAnimation = noAnimation });
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_CINEMASHOT, 4f);
        Pilot.WaitSeconds(1f);
        Assert.True(CameraDirection.Instance!.IsPresetShown);
        Pilot.WaitUntil("the scene is over", static () => Golfer.PlayerState == PLAYERSTATE.PS_CINEMA);
        Assert.True(CUtil.GetDistXZ(tee, Golfer.GetBallPos()) > 100f);

        Golfer.Cinema.CinemaState(false);
        Assert.Equal(PLAYERSTATE.PS_AIM, Golfer.PlayerState);
        Assert.Equal(tee, Golfer.GetBallPos());
        Assert.Equal(strokes, Golfer.GetHoleShotCount());
        Swing();
        WaitForRest();
        Assert.Equal(strokes + 1, Golfer.GetHoleShotCount());
    }

    /// <summary>Otherwise, the ball would be struck in silence.</summary>
    [Fact]
    public void The_club_of_a_staged_swing_is_heard()
    {
        const int EffectChannel = (int)Q4.SoundManager.EnumAudioSourceIndex.gameSE;
        Q4.SoundManager sounds = Q4.SoundManager.Instance!;
        Golfer.Cinema.CinemaShot(Drive);
        foreach (string direction in (string[])["up", "down"])
        {
            sounds.StopAudio(EffectChannel, 0f);
            Pilot.WaitUntil($"it is on its way {direction}",
                () => Golfer.PlayerState != PLAYERSTATE.PS_CINEMASWING || sounds.IsPlayingChannel(EffectChannel), 4f);
            Assert.Equal((direction, PLAYERSTATE.PS_CINEMASWING), (direction, Golfer.PlayerState));
        }
    }

    [Fact]
    public void A_scripted_shot_of_the_round_counts()
    {
        int strokes = Golfer.GetHoleShotCount();
        Golfer.Cinema.CinemaShot(Drive with { GameShot = true });
        WaitForRest();
        Assert.Equal(strokes + 1, Golfer.GetHoleShotCount());
        Assert.InRange(CUtil.GetDistXZ(Golfer.GetBallPos(), CPhysics.Instance.m_sSourcePos), 0f, 0.1f);
    }
}
