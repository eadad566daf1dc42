using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

public class SkillStagingTests : GolferTest
{
    static CPhysics Shot => CPhysics.Instance;

    static bool IsBallSeen => Golfer.m_CBall!.Object.Get<MeshRenderer>()!.Enabled;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBallIsUnseenBetweenTheRings(bool skipped)
    {
        LayBall(105f);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: false);
        Swing();
        Pilot.Until("the ball is in the first ring", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT && Shot.m_fWormHoleInTime > 0f && Shot.GetCurTime() > Shot.m_fWormHoleInTime + 0.1f);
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

    [Fact]
    public void AWaterBallStaysUnseenWhenItsFlightIsSkipped()
    {
        Shot.m_bWaterHazardIn = true;
        Shot.m_nWaterHazardInTraceOffset = 0;
        Shot.m_bPhysicsStart = true;
        Shot.ReplayPhysics(isSimulate: false, 0.1f, stopAtTerrainBound: false);
        Assert.False(IsBallSeen);
    }
}
