using Interface;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClanWarRoomTests : ConnectedLobbyTest
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>The game between the clans may end while the player is on the way.</summary>
    [Fact]
    public void A_room_the_server_did_not_open_is_left()
    {
        ClanManager.Instance.InitClan(0, []);
        Windows.RunMenuChange(new MenuChange(eMENU_MODE.CLAN_WAR_ROOM));
        pilot.WaitUntil("the game asks what the clan's menu must know",
            static () => CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_GEARS_INFO) is not null);
        foreach (AsyncSocketClass answer in (AsyncSocketClass[])[new sGAME_ANS_GEARS_INFO(), new sGAME_ANS_SPEND_INFO()])
            CNetwork.Instance.PushBackRcvPacket(answer, SESSION_TYPE.GAME);
        pilot.WaitUntil("the clan's menu is open", static () => Windows.GetMenu<UI_Clan>() is not null);
    }

    /// <summary>A member who is invited to a stage in the clan's chat may first have to sign up.</summary>
    [Fact]
    public void The_way_to_the_war_works_from_every_clan_tab()
    {
        LoginData.Instance.playerID = 7;
        ClanManager.Instance.InitClan(1, [new CLUB_MEMBER { vexaKey = 7, position = (byte)eCLUB_POSITION.MASTER }]);
        Windows.RunMenuChange(new MenuChange(eMENU_MODE.CLAN));
        pilot.WaitUntil("the clan's menu is open", static () => Windows.GetMenu<UI_Clan>() is not null);
        Windows.ChangeToClanWar();
        Assert.Equal((int)TAB_DEFINE.ClanWar, Windows.GetMenu<UI_Clan>()!.clanMenu.Current);
    }

    /// <summary>The server says that the player is no longer a member, and that is enough.</summary>
    [Fact]
    public void Being_expelled_during_a_clan_request_shows_no_error()
    {
        const ushort NotAMemberError = (ushort)eNETWORK_ERROR_MSG.NERR_NOT_EXIST_CLUB_MEMBER;
        ClanWarManager.Instance.mClanWarMatchState = eCLANWAR_MATCH_STATE.RECEIVE;
        foreach (Answer answer in (Answer[])[new sGAME_ANS_ROOM_JOIN(), new sGAME_ANS_ROOM_CREATE(), new sGAME_ANS_ROOM_READY(),
            new sGAME_ANS_ROOM_START(), new sGAME_ANS_CLUB_WAR_MAIN(), new sGAME_ANS_CLUB_MEMBER_LEAVE(),
            new sGAME_ANS_CLUB_BOARD_MESSAGE_UPDATE(), new sGAME_ANS_CLUB_BOARD_OPTION_UPDATE()])
        {
            answer.err = NotAMemberError;
            CNetwork.Instance.PushBackRcvPacket(answer, SESSION_TYPE.GAME);
        }
        foreach (Answer answer in (Answer[])[new sGAME_ANS_CLUB_MEMBER_ACCEPT(), new sGAME_ANS_CLUB_MEMBER_REFUSE(),
            new sGAME_ANS_CLUB_MEMBER_EXPULSION(), new sGAME_ANS_CLUB_JOIN_OPTION_CHANGE()])
        {
            answer.err = (ushort)eNETWORK_ERROR_MSG.NERR_CLUB_MISSION_NOT_JOIN;
            CNetwork.Instance.PushBackRcvPacket(answer, SESSION_TYPE.GAME);
        }
        pilot.Step(3);
        Assert.Null(Windows.GetPopup<UIMessageBoxOK>());
    }

    /// <summary>Otherwise, the next result would replace it, and nobody would see what the first one has brought.</summary>
    [Fact]
    public void A_clan_result_waits_until_the_previous_one_is_read()
    {
        ClanWarManager war = ClanWarManager.Instance;
        war.SetClanWarMainUIInfo(new CLUB_WAR_CLIENT_MAIN_UI { resultNoti = 2 });
        Windows.ShowClanWarGameResult(new CLUB_WAR_CLIENT_RESULT_UI_GAME());
        war.RequestResult();
        Assert.Null(CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_CLUB_WAR_RESULT_GAME));
        Windows.CloseMenuDependentPopups(isForceDestroy: false); // the player is taken somewhere else
        Assert.Null(CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_CLUB_WAR_RESULT_GAME));
        war.RequestResult();
        Assert.NotNull(CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_CLUB_WAR_RESULT_GAME));
        war.ClearClanWarInfo();
    }

    const int ViewedStage = 20101, OtherStage = 20601;

    static void ReceiveWarGame(DateTime gameEnd)
    {
        ClanWarManager war = ClanWarManager.Instance;
        var warInfo = new CLUB_WAR_CLIENT_MAIN_UI
        {
            mapInfos = [new CLUB_WAR_MAP { stageId = ViewedStage }, new CLUB_WAR_MAP { stageId = OtherStage }]
        };
        warInfo.scheduleInfo.scheduleInfo =
            new CLUB_WAR_SCHEDULE { seasonPeriod = eCLUB_WAR_SEASON_PERIOD.OPEN, gamePeriod = eCLUB_WAR_GAME_PERIOD.PLAYING };
        warInfo.scheduleInfo.nextEventTime = gameEnd.DBTIMESTAMP();
        war.SetClanWarMainUIInfo(warInfo);
        war.SetClanWarMainModifiable(
            new sGAME_ANS_CLUB_WAR_MAIN_MODIFIABLE { myPlayCountInfo = new CLUB_WAR_PLAY_COUNT { active = 1, playCountRemain = 3 } });
        war.SetClanWarGearRegisteredInfo(warInfo.scheduleInfo.scheduleInfo.seasonInfo, []);
    }

    UI_ClanWarReady OpenViewedStage()
    {
        ClanWarManager.Instance.StageID = ViewedStage;
        Windows.RunMenuChange(new MenuChange(eMENU_MODE.CLAN_WAR_READY));
        pilot.WaitUntil("the stage's page is open", static () => Windows.GetMenu<UI_ClanWarReady>() is not null);
        return Windows.GetMenu<UI_ClanWarReady>()!;
    }

    /// <summary>The player may have accepted the invitation of a clan member to another stage, and found the room full.</summary>
    [Fact]
    public void A_room_opens_for_the_viewed_stage()
    {
        ClanWarManager war = ClanWarManager.Instance;
        ReceiveWarGame(DateTime.MaxValue.Date);
        UI_ClanWarReady stagePage = OpenViewedStage();
        war.StageID = OtherStage;
        stagePage.SetMember();
        stagePage.OnClickOpenRoom();
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_CHAR_DECK_CHANGE(), SESSION_TYPE.GAME);
        pilot.WaitUntil("the player is on his way", () => war.mClanWarMatchState == eCLANWAR_MATCH_STATE.REQUEST);
        Assert.Equal(ViewedStage, war.StageID);
        war.mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
        war.ClearClanWarInfo();
    }

    /// <summary>The clan member may have waited in the next game: the page still shows the stages and golfers of the last one.</summary>
    [Fact]
    public void A_finished_games_page_opens_no_room()
    {
        ReceiveWarGame(DateTime.UnixEpoch);
        UI_ClanWarReady stagePage = OpenViewedStage();
        ReceiveWarGame(DateTime.MaxValue.Date);
        stagePage.OnClickOpenRoom();
        Assert.NotNull(Windows.GetPopup<UIMessageBoxOK>());
        ClanWarManager.Instance.ClearClanWarInfo();
    }

    /// <summary>Otherwise, a match that the player finds later would lead to the room of the war.</summary>
    [Fact]
    public void A_failed_trip_to_a_clan_mate_is_not_repeated_forever()
    {
        ClanWarManager war = ClanWarManager.Instance;
        ReceiveWarGame(DateTime.MaxValue.Date);
        war.AcceptClanWarMatch(3, OtherStage, onAccepted: static () => { });
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_CHAR_DECK_CHANGE(), SESSION_TYPE.GAME);
        pilot.WaitUntil("the game asks to change servers",
            static () => CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_MULTIPLAY_CHANNEL_MOVE) is not null);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE { err = (ushort)eNETWORK_ERROR_MSG.NERR_INVALID_DATA },
            SESSION_TYPE.GAME);
        pilot.Step(5);
        Assert.Equal((eCLANWAR_MATCH_STATE.NONE, 0), (war.mClanWarMatchState, war.m_nJoinRoomIndex));
        war.ClearClanWarInfo();
    }
}
