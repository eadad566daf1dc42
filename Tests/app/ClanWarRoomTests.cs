using Interface;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClanWarRoomTests : ConnectedLobby
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>The game between the clans may end while the player is on his way.</summary>
    [Fact]
    public void Nobody_stays_in_a_room_that_the_server_has_not_opened()
    {
        ClanManager.Instance.InitClan(0, []);
        Windows.RunMenuChange(new MenuChange(eMENU_MODE.CLAN_WAR_ROOM));
        pilot.Until("the game asks what the clan's menu must know", static () => CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_GEARS_INFO) is not null);
        foreach (AsyncSocketClass answer in (AsyncSocketClass[])[new sGAME_ANS_GEARS_INFO(), new sGAME_ANS_SPEND_INFO()]) CNetwork.Instance.PushBackRcvPacket(answer, SESSION_TYPE.GAME);
        pilot.Until("the clan's menu is open", static () => Windows.GetMenu<UI_Clan>() is not null);
    }

    /// <summary>Somebody who is asked to a stage in the clan's chat may first have to sign up.</summary>
    [Fact]
    public void The_way_to_the_war_leads_there_from_the_clans_other_tabs_too()
    {
        LoginData.Instance.playerID = 7;
        ClanManager.Instance.InitClan(1, [new CLUB_MEMBER { vexaKey = 7, position = (byte)eCLUB_POSITION.MASTER }]);
        Windows.RunMenuChange(new MenuChange(eMENU_MODE.CLAN));
        pilot.Until("the clan's menu is open", static () => Windows.GetMenu<UI_Clan>() is not null);
        Windows.ChangeToClanWar();
        Assert.Equal((int)TAB_DEFINE.ClanWar, Windows.GetMenu<UI_Clan>()!.clanMenu.Current);
    }

    /// <summary>The next one would take its place, and nobody would know what the first has brought.</summary>
    [Fact]
    public void A_result_between_clans_waits_until_the_one_before_is_read()
    {
        ClanWarManager war = ClanWarManager.Instance;
        war.SetClanWarMainUIInfo(new CLUB_WAR_CLIENT_MAIN_UI { resultNoti = 2 });
        Windows.ShowClanWarGameResult(new CLUB_WAR_CLIENT_RESULT_UI_GAME());
        war.AskForResult();
        Assert.Null(CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_CLUB_WAR_RESULT_GAME));
        Windows.GetPopup<UI_ClanWarResult>()!.OnClose(isForceClose: true, isAnimationSkip: true);
        war.AskForResult();
        Assert.NotNull(CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_CLUB_WAR_RESULT_GAME));
        war.ClearClanWarInfo();
    }
}
