using Interface;
using NetMessage;
using Plumefrolic.Pilot;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

public sealed class LostClanTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>The way back takes a while, and whatever the room said would close with it.</summary>
    [Fact]
    public void Whoever_is_sent_away_while_he_leaves_the_room_of_a_war_reads_so_where_he_arrives()
    {
        DateTime now = DateTime.UtcNow, play = WarSchedule.PlayTimeOf(WarSchedule.LastOver(now) + 2).From;
        pilot.StartServer(new LeapingClock { Leap = play.AddHours(1) - now });
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        (CNetwork network, ClanWarManager war, UIWindowManager windows) = (CNetwork.Instance, ClanWarManager.Instance, UIWindowManager.Instance!);
        network.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.Until("the player is in the clan", static () => ClanManager.Instance.HasMyClan());
        network.GAME_REQ_CLUB_WAR_REGISTER();
        pilot.Until("the gear is on the list", () => war.ClanWarGearSeasonInfo.season > 0);
        ClanWarManager.SendClanWarMainUIPacket(static () => { });
        pilot.Until("the war is told", () => war.ClanUIInfo is { mapInfos.Count: > 0 });
        (war.StageID, war.mClanWarMatchState) = (war.ClanUIInfo!.mapInfos[0].stageId, eCLANWAR_MATCH_STATE.REQUEST);
        windows.ChangeMenu(eMENU_MODE.CLAN_WAR_ROOM);
        pilot.Until("the room is open", () => windows.GetMenu<UI_ClanWarRoom>() is not null && war.m_nJoinRoomIndex > 0, 30f);
        pilot.Seconds(1f);
        windows.GetMenu<UI_ClanWarRoom>()!.OnTouchBackButton();
        network.PushBackRcvPacket(new sGAME_NOT_CLUB_MEMBER_EXPULSION(), SESSION_TYPE.MULTI);
        pilot.Until("the player is back", () => windows.CurrentMenu == eMENU_MODE.CLAN, 30f);
        pilot.Until("he reads it", () => windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("CLAN_SENT_AWAY"), 5f);
    }
}
