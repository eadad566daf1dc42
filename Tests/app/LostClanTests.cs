/*
 * Covers clan war rooms at awkward moments: an invitation after the game's end, and an expulsion
 * while the player leaves the room or starts a round. OpenRoom brings a new player through the
 * real server into a room, and each test begins with it. After that, the tests change the schedule
 * or queue an expulsion in the client, and check the notice and the menu that the player ends up
 * with.
 */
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

    static UIWindowManager Windows => UIWindowManager.Instance!;

    UI_ClanWarRoom OpenRoom()
    {
        // Shifts the server's clock to one hour after the start of the chosen game. If that start
        // is five hours away, the offset is six hours.
        DateTime now = DateTime.UtcNow, gameStart = WarSchedule.GetPlayTime(WarSchedule.LastFinishedGame(now) + 2).From;
        pilot.StartServer(new AdjustableClock { Offset = gameStart.AddHours(1) - now });
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        (CNetwork network, ClanWarManager war) = (CNetwork.Instance, ClanWarManager.Instance);
        network.GAME_REQ_CLUB_MEMBER_JOIN(1, JOIN_TYPE.FREE);
        pilot.WaitUntil("the player is in the clan", static () => ClanManager.Instance.HasMyClan());
        network.GAME_REQ_CLUB_WAR_REGISTER();
        pilot.WaitUntil("the gear is on the list", () => war.ClanWarGearSeasonInfo.season > 0);
        // The menu needs a stage, and the stage comes from this answer, so the room can only be
        // opened after the wait for it.
        ClanWarManager.SendClanWarMainUIPacket(static () => { });
        pilot.WaitUntil("the war's state is known", () => war.ClanUIInfo is { mapInfos.Count: > 0 });
        (war.StageID, war.mClanWarMatchState) = (war.ClanUIInfo!.mapInfos[0].stageId, eCLANWAR_MATCH_STATE.REQUEST);
        Windows.ChangeMenu(eMENU_MODE.CLAN_WAR_ROOM);
        pilot.WaitUntil("the room is open", () => Windows.GetMenu<UI_ClanWarRoom>() is not null && war.m_nJoinRoomIndex > 0, 30f);
        pilot.WaitSeconds(1f);
        return Windows.GetMenu<UI_ClanWarRoom>()!;
    }

    /// <summary>Otherwise, an invited player would only learn there that the game is over.</summary>
    [Fact]
    public void An_invitation_to_a_finished_game_is_not_sent_to_the_clan()
    {
        UI_ClanWarRoom room = OpenRoom();
        CLUB_WAR_CLIENT_SCHEDULE schedule = ClanWarManager.Instance.ClanUIInfo!.scheduleInfo;
        DBTIMESTAMP end = schedule.nextEventTime;
        // An end in 1970 makes the game finished for the client alone. With the old time restored,
        // the same button has to work, which shows that the time was the reason for the refusal.
        schedule.nextEventTime = DateTime.UnixEpoch.DBTIMESTAMP();
        room.OnClickInviteBtn();
        WaitForNotice("CLUB_WAR_TIME_END");
        schedule.nextEventTime = end;
        room.OnClickInviteBtn();
        WaitForNotice("ROOM_CLAN_ASKED");
    }

    /// <summary>
    /// Only the client hears of the expulsion. For the server, the player remains a member.
    /// </summary>
    static void ExpelPlayer() => CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_CLUB_MEMBER_EXPULSION(), SESSION_TYPE.MULTI);

    void WaitForNotice(string text) =>
        pilot.WaitUntil("the message is shown", () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText(text),
            5f);

    /// <summary>The way back takes a while, and a message in the room would close with it.</summary>
    [Fact]
    public void A_player_expelled_while_leaving_a_war_room_is_told_on_arrival()
    {
        UI_ClanWarRoom room = OpenRoom();
        string memberCount = room.m_MemberCount.text;
        room.OnTouchBackButton();
        pilot.WaitUntil("he has left the others", static () => RoomManager.Instance.PlayerCount == 0);
        pilot.Step();
        Assert.Equal(memberCount, room.m_MemberCount.text); // an empty room would look like a fault
        ExpelPlayer();
        pilot.WaitUntil("the player is back", static () => Windows.CurrentMenu == eMENU_MODE.CLAN, 30f);
        WaitForNotice("CLAN_SENT_AWAY");
    }

    /// <summary>The server starts the round before it learns that the player is leaving, and the game is told both at once.</summary>
    [Fact]
    public void A_player_expelled_as_a_round_begins_is_not_sent_to_its_course()
    {
        OpenRoom();
        // Queued before the start request and without a step between them, so that the client has
        // the expulsion before any answer about the round.
        ExpelPlayer();
        CNetwork.Instance.GAME_REQ_ROOM_START();
        pilot.WaitUntil("the player is back", static () => Windows.CurrentMenu == eMENU_MODE.LOBBY, 30f);
        WaitForNotice("CLUB_WAR_ROOM_KICKED_1");
    }
}
