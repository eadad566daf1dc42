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
}
