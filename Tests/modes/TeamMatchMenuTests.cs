using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TeamMatchMenuTests : IDisposable
{
    const long Clan = 1;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>The web may have been silent at the login, when the game asks for it.</summary>
    [Fact]
    public void A_team_comes_with_its_clan_though_nobody_has_told_of_that_before()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        ClanManager.Instance.MyClanUniqueId = Clan;
        ClanManager.Instance.ConvertClanMemberList(Clan, [new CLUB_MEMBER { vexaKey = LoginData.Instance.playerID, position = (byte)eCLUB_POSITION.MEMBER }]);
        Assert.Equal("", TeamMatchManager.Instance.GetOwnTeam().clubName);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN);
        pilot.Until("the clan is known", static () => TeamMatchManager.Instance.GetOwnTeam().clubName != "");
    }
}
