using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClanWorkTests : ConnectedLobby
{
    static eTickerType Badge => TickerModel.Instance.GetNode("Club_Mission_Reward");

    [Fact]
    public void Whoever_is_in_the_lobby_when_the_clans_work_ends_sees_that_there_are_coins()
    {
        LoginData.Instance.playerID = 7;
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 5, 2, 12, 0, 0).DBTIMESTAMP());
        ClanManager.Instance.InitClan(1, [new CLUB_MEMBER { vexaKey = 7, position = (byte)eCLUB_POSITION.MEMBER }]);
        pilot.Seconds(4f);
        Assert.DoesNotContain($"{eSERVER_GAME_REQ.GAME_REQ_CLUB_MISSION}", said);
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 5, 3, 12, 0, 0).DBTIMESTAMP());
        pilot.Until("the game asks for the pay", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CLUB_MISSION}"));
        Assert.Equal(eTickerType.NONE, Badge);
        ClanManager.Instance.OnAnsClubMission(new sGAME_ANS_CLUB_MISSION { missionClubCoin = 40, myMissionPeriodId = 1 });
        Assert.Equal(eTickerType.RED, Badge);
    }
}
