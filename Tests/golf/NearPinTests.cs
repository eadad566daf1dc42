using System.Numerics;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

public sealed class NearPinTests : GolferTest
{
    [Fact]
    public void Three_balls_are_played_from_the_same_place()
    {
        RoomManager.Instance.m_GameRuleType = eGAME_RULE.NEARPIN;
        MinigameManager game = MinigameManager.Instance;
        Vector3 tee = Golfer.m_sBallSourcePosition;
        for (int shot = 0; shot < MinigameManager.MINIGAME_TOTAL_SHOT_COUNT; shot++)
        {
            Assert.Equal((tee, -1f), (Golfer.m_sBallSourcePosition, game.GetRemainDistanceListAsShotNumber(shot)));
            Swing();
            Pilot.Until("the ball is judged", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOTEND, 60f);
            Assert.InRange(game.GetRemainDistanceListAsShotNumber(shot), 20f, 250f);
            Pilot.Until("it goes on", static () => Golfer.PlayerState is PLAYERSTATE.PS_AIM or > PLAYERSTATE.PS_SHOTEND, 10f);
        }
        Pilot.Until("the round is over", static () => GamePilot.IsInLobby);
        Assert.Empty(Pilot.Errors);
    }
}
