using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

public class SkillStagingTests : GolferTest
{
    static CPhysics Shot => CPhysics.Instance;

    static bool IsBallSeen => Golfer.m_CBall!.IsSeen;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBallIsUnseenBetweenTheRings(bool skipped)
    {
        LayBall(105f);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Swing();
        Pilot.Until("the ball is in the first ring", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT
            && Shot.m_fWormHoleInTime > 0f && Shot.GetCurTime() > Shot.m_fWormHoleInTime + 0.1f);
        Assert.False(IsBallSeen);
        if (skipped)
        {
            Golfer.ShotSkipButtonAction();
        }
        else
        {
            Pilot.Until("it is about to leave the second", static () => Shot.GetCurTime() > Shot.m_fWormHoleOutTime - 0.1f);
            Assert.False(IsBallSeen);
            Pilot.Seconds(0.2f);
        }
        Assert.True(IsBallSeen);
        WaitForRest();
    }

    /// <summary>A skipped flight ends some seconds before the splash.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1000, true)]
    public void OnlyASunkenBallIsUnseenAfterASkip(int splash, bool seen)
    {
        (Shot.m_bWaterHazardIn, Shot.m_nWaterHazardInTraceOffset, Shot.m_bPhysicsStart) = (true, splash, true);
        Shot.ReplayPhysics(isSimulate: false, 0.1f, stopAtTerrainBound: false);
        Assert.Equal(seen, IsBallSeen);
    }
}
