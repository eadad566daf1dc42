/*
 * Breaks the connection to the game server at awkward moments, and checks that the game finds its
 * way through SceneLogin back to the lobby, which is SceneDemo, or stays at the login where it has
 * to. The constructor brings each test into the lobby. The tests then queue a closed socket with
 * PushBackSocketClosePacket, often after a faked message from PushBackRcvPacket, and watch the
 * current scene and the open popups. Where both are queued, the message comes first, so that the
 * game knows of it when the connection ends. LoseConnection, OpenRoom and WaitForMessage hold the
 * steps that several tests share.
 */
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The connection breaks in the lobby. The game must return by itself, whatever was open or under way.</summary>
public sealed class LobbyDisconnectionTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    /// <summary>
    /// Runs before each test, and for a theory before each of its cases, as xUnit creates a new
    /// instance every time.
    /// </summary>
    public LobbyDisconnectionTests()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        pilot.WaitSeconds(1f);
    }

    public void Dispose() => pilot.Dispose();

    /// <summary>Breaks the connection, and waits until the game has returned to the lobby by itself.</summary>
    void LoseConnection()
    {
        CNetwork.Instance.PushBackSocketClosePacket();
        // The login has to be seen first. The lobby is still the current scene when the packet is
        // queued, so the second wait alone could succeed before anything has happened.
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 20f);
    }

    /// <summary>The question's button would only disturb the login.</summary>
    [Fact]
    public void An_open_question_is_gone_at_the_login()
    {
        // Opens two kinds of windows: a question whose button would send a request, and a notice
        // from a friend. The first must be gone at the login, the second must not be there in the
        // next lobby either.
        UIWindowManager.Instance!.ShowMessagePopup("Buy it?", onConfirmCallback: static () => CNetwork.Instance.GAME_REQ_SERVER_TIME());
        UIWindowManager.Instance.ShowPopupFriendlyMatchNotice(vexaKey: 7, isRequest: false);
        CNetwork.Instance.PushBackSocketClosePacket();
        // Lets the game take notice of the closed socket, so that the change of menu arrives after
        // the loss and not before it.
        pilot.Step(2);
        UIWindowManager.Instance.RunMenuChange(new MenuChange(eMENU_MODE.MISSION)); // allowed by an answer that was on its way
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        Assert.Null(UIWindowManager.Instance.FindPopup("UI_MessageBoxOK"));
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 20f);
        Assert.Null(UIWindowManager.Instance.GetPopup<UI_FriendlyMatchNoticePopup>());
    }

    /// <summary>The player may be away when the server is back, and shouldn't have to click anything.</summary>
    [Fact]
    public void The_game_returns_to_its_server_however_long_it_was_away()
    {
        // Kept because the address is replaced for the whole game, and has to be put back before
        // the login can succeed.
        string serverUrl = WebDefine.CUR_URL;
        WebDefine.InitAutoURL("http://127.0.0.1:1/");
        CNetwork.Instance.PushBackSocketClosePacket();
        // Two rounds show that the game goes on trying after a second failure. The button is
        // active while it waits and inactive while it tries, and nothing is tapped in between.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            pilot.WaitUntil("nobody answers", static () =>
                UI_Login.Instance is { m_descText.TextKey: "LOGIN_RETURNS", m_btnLogin.Active: true }, 60f);
            // The pause between two attempts must be shorter than these 10 seconds.
            pilot.WaitUntil("it is tried again", static () => UI_Login.Instance is { m_btnLogin.Active: false }, 10f);
        }
        WebDefine.InitAutoURL(serverUrl);
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The server was restarted, or no longer waits for the player.</summary>
    [Fact]
    public void The_end_of_a_shared_round_is_announced_once()
    {
        // Pretends that a shared round was under way when the game last saved, although the server
        // knows of none.
        LocalSaveManager.Instance.Save("SharedRound", new SharedRoundMemory { IsUnderway = true });
        CNetwork.Instance.PushBackSocketClosePacket();
        // An alpha of 1 means that the popup has faded in completely, so the tap below doesn't
        // come too early.
        pilot.WaitUntil("the player is told", static () => UIWindowManager.Instance!.FindPopup("UI_MessageBoxOK") is { Alpha: 1f }, 20f);
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 20f);
        // The second loss shows that the memory was cleared with the first message. No tap follows
        // this time, so the way to the lobby must be free.
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        pilot.WaitUntil("the lobby is back at once", static () => GamePilot.IsInLobby, 20f);
    }

    /// <summary>The server has opened the round, but the game hasn't saved anything of it yet.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_starting_round_starts(bool isDark)
    {
        // Breaks the connection at two points of the same start: while the fade is still pending,
        // or later, when the game has already entered its state for a round.
        pilot.TeeOff();
        pilot.WaitUntil("the screen gets dark before the round", static () => UIManager.Instance!.FadeInOut!.IsActionPending, 20f);
        if (isDark)
        {
            // Registers a wait for an answer without sending the request, so the answer never
            // comes. The lost connection has to release the wait, or the round would hang.
            using (TriggerSequenceHandle? pendingRequest = CNetwork.Instance.mSeqProcess.BeginTriggerSequence())
                pendingRequest!.PushWaitTrigger(eSERVER_GAME_ANS.GAME_ANS_SERVER_TIME); // the first hole waits for this answer, too
            pilot.WaitUntil("it is dark", static () => CEngine.Instance!.IsInGamePacketState(), 20f);
        }
        CNetwork.Instance.PushBackSocketClosePacket();
        // The round has to get as far as the golfer's aim although its connection was lost on the
        // way.
        pilot.WaitUntil("the golfer aims", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        ScriptedGolfer.Swing(pilot);
        // Awaited only after the swing, as the game may reconnect while the round is being played.
        pilot.WaitUntil("the connection is back", static () => CNetwork.Instance.IsConnectToGameServer(), 60f);
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The round continues where the player has logged in.</summary>
    [Fact]
    public void A_login_elsewhere_while_a_round_starts_leads_to_the_login()
    {
        pilot.TeeOff();
        pilot.WaitUntil("the screen gets dark before the round", static () => UIManager.Instance!.FadeInOut!.IsActionPending, 20f);
        // Queued before the closed socket: the notice is what tells this loss from an ordinary
        // one, after which the game would log in again.
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_DUPLICATE(), Interface.SESSION_TYPE.GAME);
        CNetwork.Instance.PushBackSocketClosePacket();
        // The round must have been entered and then halted. The scene alone would not be enough,
        // as it is also current in a round that goes on.
        pilot.WaitUntil("the round has stopped", static () => CSceneMgr.Instance.CurrentScene is SceneMainGame round
            && round.IsStopUpdate(),
            60f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("elsewhere");
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        // The abandoned round must not leave its state behind, or the game would count as being in
        // a round at the login.
        Assert.False(CEngine.Instance!.IsInGamePacketState());
    }

    /// <summary>The other game has just been let in, and this one must not throw it out again.</summary>
    [Fact]
    public void A_login_elsewhere_while_an_answer_is_awaited_stays_at_the_login()
    {
        // An answer is still awaited when the notice arrives. This pending wait must not lead the
        // game into its usual reconnection.
        using (TriggerSequenceHandle? pendingRequest = CNetwork.Instance.mSeqProcess.BeginTriggerSequence())
            pendingRequest!.PushWaitTrigger(eSERVER_GAME_ANS.GAME_ANS_SERVER_TIME);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_DUPLICATE(), Interface.SESSION_TYPE.GAME);
        CNetwork.Instance.PushBackSocketClosePacket();
        // Gives an unwanted reconnection two seconds to show itself, since its absence can't be
        // waited for.
        pilot.WaitSeconds(2f);
        Assert.False(CNetwork.Instance.IsConnectToGameServer());
        pilot.Tap("OnClickConfirm");
        // The active button means that the login is left to the player.
        pilot.WaitUntil("the login is open", static () => UI_Login.Instance is { Enabled: true, m_btnLogin.Active: true }, 20f);
    }

    /// <summary>The announcements appear one after the other, and each of them could lead away from the login.</summary>
    [Fact]
    public void Completed_missions_are_not_announced_over_the_login()
    {
        // Completes up to four weekly missions at once, so that more announcements are waiting
        // when the first appears and the connection breaks.
        MissionManager missions = MissionManager.Instance;
        DBTIMESTAMP currentTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP();
        // ToArray takes the ids before the loop begins, because UpdateMission works on the same
        // missions that the query reads.
        foreach (int id in missions[eMISSION_LIST.WEEKLY].VisibleMissions.Take(4).Select(static mission => mission.ID).ToArray())
            missions.UpdateMission(eMISSION_LIST.WEEKLY,
                new MISSION_WEEKLY_INFO { missionID = id, missionCount = 100, startDate = currentTime });
        missions.ResumeCompletePopup();
        pilot.WaitUntil("the first is announced", static () => GetNotification() is { Alpha: > 0f });
        CNetwork.Instance.PushBackSocketClosePacket();
        // The condition is also a check: at each poll before the lobby, the assertion throws if an
        // announcement is visible, which fails the test at once. In the lobby, announcements are
        // allowed again.
        pilot.WaitUntil("the lobby is back", static () =>
        {
            if (CSceneMgr.Instance.CurrentScene is SceneDemo) return CNetwork.Instance.IsLobbyServerReady;
            Assert.False(GetNotification() is { Alpha: > 0f });
            return false;
        }, 20f);

        // May return null. The pattern with Alpha is false for null as well, so a missing popup
        // counts as an invisible one.
        static UI_MissionNotification? GetNotification() => UIWindowManager.Instance!.GetInstancePopup<UI_MissionNotification>();
    }

    /// <summary>
    /// The task's rules lend gear to everybody, and must not apply in the lobby, whether the server has opened the round or not.
    /// </summary>
    [Fact]
    public void A_task_request_in_flight_leaves_nobody_with_its_gear()
    {
        const int GearLendingTask = 1204;
        // Sets the network type explicitly, since the test starts no round that would do it.
        RoomManager.Instance.NetworkType = eNETWORK_TYPE.SINGLE; // as after any single-player round
        int ownWood = GetEquippedWood();
        PlayQuestManager.Instance.SetCurrentPlayQuest(GearLendingTask, isCleared: false);
        // Proves that the task does change the gear. Otherwise, the comparison after the
        // reconnection would succeed without having tested anything.
        Assert.NotEqual(ownWood, GetEquippedWood());
        LoseConnection();
        Assert.Equal(ownWood, GetEquippedWood());

        // Asks for D02, the character with which the constructor enters the lobby.
        static int GetEquippedWood() => InventoryManager.Instance.GetEquipItemTableID(eCHAR_TYPE.D02, ITEM_TYPE.WOOD);
    }

    /// <summary>A late answer from the web may lead to another request.</summary>
    [Fact]
    public void Lobby_requests_do_not_disturb_the_login()
    {
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin { IsLoadCompleted: true }, 20f);
        pilot.WaitUntil("the lobby is back", static () =>
        {
            // Sends the request again at each poll while the login is the current scene, so that
            // it hits every phase of the login and not only one moment.
            if (CSceneMgr.Instance.CurrentScene is SceneLogin) CNetwork.Instance.Send(new sGAME_REQ_OPEN_MAIL());
            return CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true };
        }, 20f);
        // A refused or unanswered request would show up as a message, a lost connection or a
        // logged error, so all three are checked.
        Assert.Null(UIWindowManager.Instance!.FindPopup("UI_MessageBoxOK"));
        Assert.True(CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.GAME));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>
    /// What a window sends while it closes gets no answer any more. The login must ignore it, and show no button that isn't needed.
    /// </summary>
    [Fact]
    public void A_login_continues_by_itself_whatever_was_open()
    {
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.FRIEND);
        pilot.WaitUntil("the friends are there", static () => UIWindowManager.Instance!.GetMenu<UI_Friend>() is not null, 20f);
        pilot.WaitSeconds(1f);
        // Opens a second window on top of the friends' menu, so that both have to close when the
        // connection is lost.
        UIWindowManager.Instance.ShowFriendBluetooth();
        pilot.WaitSeconds(1f);
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin { IsLoadCompleted: true }, 20f);
        pilot.Step(2);
        // Checked two steps after the scene has loaded, when the login is already under way by
        // itself. A missing UI_Login passes, too: only a visible button is wrong.
        Assert.False(UI_Login.Instance is { m_btnLogin.Active: true });
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 20f);
    }

    [Fact]
    public void A_late_profile_does_not_open_over_the_login()
    {
        // The request leaves just before the connection is lost, so its answer can arrive when the
        // login is already there.
        PlayerProfile.ReqPlayerData();
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        // Watches for the popup on the whole way back: if a poll finds it open, the exception ends
        // the test instead of waiting for the timeout. The window manager may be missing during a
        // change of scene, which counts as no profile.
        pilot.WaitUntil("the lobby is back", static () => UIWindowManager.Instance?.GetPopup<UI_ProfilePopup>() is null
            ? CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true } : throw new PilotException("The profile is open."),
            20f);
    }

    /// <summary>
    /// Otherwise, the round would be refused because nobody is logged in, or the player would return to a lobby without an account.
    /// </summary>
    [Fact]
    public void Playing_as_a_guest_while_connecting_cancels_the_login()
    {
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the login is back", static () => UI_Login.Instance is { Enabled: true }, 20f);
        // Starts connecting, so that the guest's click comes in the middle of a login and not
        // before it.
        CNetwork.Instance.ConnectServer(Interface.SESSION_TYPE.GAME);
        // a late request from the lobby
        CNetwork.Instance.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_OPEN_MAIL], static () => { });
        UI_Login.Instance!.onClickGuestPlay();
        // Checked without a step in between: the click itself has to end the wait for answers, as
        // the round could not begin otherwise.
        Assert.False(CNetwork.Instance.mSeqProcess.IsWait);
        pilot.WaitUntil("the round begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        // The round has begun by now, so the connection that was under way must have been dropped
        // instead of completing behind the guest's back.
        Assert.False(CNetwork.Instance.IsConnectToGameServer());
        Assert.Empty(pilot.Errors);
    }

    /// <summary>The reason for the failure is requested elsewhere, which takes a while.</summary>
    [Fact]
    public void Playing_as_a_guest_after_a_failed_connection_ends_the_requests_to_connect()
    {
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitUntil("the login is back", static () => UI_Login.Instance is { Enabled: true }, 20f);
        // Reports a failed connection directly to the scene, so that no real failure is needed.
        // The guest's click follows at once, while the reason is still being looked up.
        CSceneMgr.Instance.CurrentScene!.onNetworkConnected(Interface.SESSION_TYPE.GAME, false);
        UI_Login.Instance!.onClickGuestPlay();
        pilot.WaitUntil("the round begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        // The reason has had the whole start of the round to arrive. It must not open the question
        // about reconnecting for a player who has chosen to play without a server.
        Assert.Null(UIWindowManager.Instance!.FindPopup("UI_Reconnect"));
    }

    /// <summary>The offline round looked for its server from time to time, and would log the player in unasked.</summary>
    [Fact]
    public void A_guest_stays_a_guest_after_an_offline_round()
    {
        // Starts the offline round straight from the lobby. The connection is cut only afterwards,
        // and the reported failure makes the round look for its server.
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D02, 1010, 1);
        pilot.WaitUntil("the round begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        CNetwork.Instance.DisconnetServer();
        CSceneMgr.Instance.CurrentScene!.onNetworkConnected(Interface.SESSION_TYPE.GAME, false);
        // Leaves the round for the login, where the player chooses to be a guest. What the first
        // round began must not go on in the second.
        SceneLogin.FadeToLogin();
        pilot.WaitUntil("the login is back", static () => UI_Login.Instance is { Enabled: true }, 20f);
        UI_Login.Instance!.onClickGuestPlay();
        pilot.WaitUntil("the guest begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        // Gives a leftover attempt to connect three seconds to succeed before its absence is
        // checked.
        pilot.WaitSeconds(3f);
        Assert.False(CNetwork.Instance.IsConnectToGameServer());
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Practice needs no server, but the lobby does.</summary>
    [Fact]
    public void Returning_from_offline_practice_logs_in_again()
    {
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D02, 1010, 1);
        pilot.WaitUntil("the round begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM }, 60f);
        CNetwork.Instance.DisconnetServer();
        // Ends the round without choosing to be a guest, so here the login must go through by
        // itself. It has to be seen before the lobby: a direct return would show a lobby without a
        // server.
        CEngine.Instance.EndGame();
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 20f);
        Assert.True(CNetwork.Instance.IsConnectToGameServer());
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Otherwise, the loading screen would never end.</summary>
    [Fact]
    public void A_login_that_lacks_something_at_the_end_can_be_retried()
    {
        CNetwork.Instance.PushBackSocketClosePacket();
        // The trigger exists only while the login waits for this answer, so the error below
        // reaches it at the right moment.
        pilot.WaitUntil("the game asks for the tour", static () => CSceneMgr.Instance.CurrentScene is SceneLogin
            && CNetwork.Instance.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_TOUR_INFO) is not null, 20f);
        // Answers with a database error in the server's place. The login must then offer its
        // button again within 5 seconds.
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_TOUR_INFO { err = (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC },
            Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("the login is open", static () => UI_Login.Instance is { Enabled: true, m_btnLogin.Active: true }, 5f);
    }

    /// <summary>News are shown at once while the lobby is visible, but this message has to wait for the next lobby.</summary>
    [Fact]
    public void A_lost_waiting_room_is_reported_in_the_lobby()
    {
        OpenRoom();
        RoomManager.Instance.AddMyPlayer();
        // The nested initializer sets the key on the joinInfo that the packet already has, and
        // leaves the rest of it as it is.
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_ROOM_JOIN { joinInfo = { userVexaKey = FriendId } }, Interface.SESSION_TYPE.GAME);
        // The loss is reported for a room with somebody else in it, so the friend must have been
        // counted before the connection breaks.
        pilot.WaitUntil("a friend is there", static () => RoomManager.Instance.PlayerCount > 1, 2f);
        LoseConnection();
        WaitForMessage("ROOM_LOST");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_watcher_is_asked_to_watch_again_if_the_others_still_play(bool isStillPlaying)
    {
        (RoomManager.Instance.IsObserverMode, RoomManager.Instance.ObserverTargetPlayerVexaKey) = (true, FriendId);
        // The watching was only noted in the RoomManager, without a real round. The game has to
        // remember the friend over the login to be able to ask.
        LoseConnection();
        // Without news of the friend, the player is only told that the watching is over. With the
        // notice below, which arrives in the new lobby, the question appears instead.
        if (!isStillPlaying)
        {
            WaitForMessage("OBSERVE_01");
            return;
        }
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_FRIEND_START_MULTI_PLAY { friendVexakey = FriendId, roomIdx = 1 },
            Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("the player is asked", static () => UIWindowManager.Instance!.FindPopup("UIPopup_Check") is { Alpha: 1f }, 20f);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UIPopup_Check/OnClickConfirm");
        pilot.Step(5);
        // Accepting must restore both values, the mode and the same friend, just as they were
        // before the loss.
        Assert.Equal((true, FriendId), (RoomManager.Instance.IsObserverMode, RoomManager.Instance.ObserverTargetPlayerVexaKey));
    }

    /// <summary>
    /// Used for the faked messages and for the watched player alike. The watcher's test depends on
    /// both being the same key.
    /// </summary>
    const long FriendId = 7;

    /// <summary>Waits for a message. The presents of the day come after it has been read.</summary>
    void WaitForMessage(string text)
    {
        // Waits for the full alpha, then compares with the text from the table, so the check
        // doesn't depend on the language. The message stays open afterwards.
        pilot.WaitUntil("the player is told", static () => UIWindowManager.Instance!.FindPopup("UI_MessageBoxOK") is { Alpha: 1f }, 20f);
        Assert.Contains(UIWindowManager.Instance!.FindPopup("UI_MessageBoxOK")!.Object.GetAllInChildren<Q4Text>(),
            label => label.text == CTextData.GetText(text));
    }

    /// <summary>The watchers have left with the room.</summary>
    [Fact]
    public void Watchers_of_one_room_are_not_counted_in_the_next()
    {
        OpenRoom();
        // Only a server would send this count, so it is faked. The wait below proves that it has
        // been shown before the room is lost.
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_OBSERVER_UPDATE { observerCnt = 2 }, Interface.SESSION_TYPE.GAME);
        pilot.WaitUntil("they are counted", static () => IsWatched(), 2f);
        LoseConnection();
        OpenRoom();
        Assert.False(IsWatched());

        // Needs an open room, because it reads the mark from the room's menu. Therefore, it is
        // called only after OpenRoom.
        static bool IsWatched() =>
            UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>()!.Object.GetInChildren<UIWatchingPlayer>()!.m_BG.Active;
    }

    void OpenRoom()
    {
        // LoseConnection returns as soon as the scene is loaded, which may be before the lobby can
        // be seen. Waiting here lets OpenRoom follow it directly.
        pilot.WaitUntil("the lobby is visible", static () => GamePilot.IsInLobby, 20f);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.FRIENDLYMATCH);
        pilot.WaitUntil("the room is open", static () => UIWindowManager.Instance!.GetMenu<UI_FriendlyMatchRoom>() is not null, 20f);
        pilot.WaitSeconds(1f);
    }

    /// <summary>The friend may have given up in the meantime, so that no room is opened.</summary>
    [Fact]
    public void A_player_without_business_on_the_match_server_returns_by_himself()
    {
        // Moves to the match server without a room or an invitation. Both sessions are awaited in
        // turn, so that the connection from before the move isn't taken for the return.
        CNetwork.Instance.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE).Await();
        pilot.WaitUntil("the game is there", static () => CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.MULTI), 20f);
        pilot.WaitUntil("the game is back", static () => CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.GAME), 20f);
    }

    /// <summary>The host's connection may have broken while the player was on the way.</summary>
    [Fact]
    public void A_player_whose_friends_room_is_gone_returns_to_the_lobby_by_himself()
    {
        (FriendlyMatchManager.Instance.FriendlyMatchState, FriendlyMatchManager.Instance.JoinRoomIndex) =
            (eFRIENDLY_MATCH_STATE.RECEIVE, 99);
        // The state set above says that the player follows an invitation to room 99, which this
        // test has never opened. The match server is reached, but the room can't be joined.
        CNetwork.Instance.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE).Await();
        pilot.WaitUntil("the message is shown", static () => UIWindowManager.Instance!.FindPopup("UI_MessageBoxOK") is not null, 20f);
        pilot.WaitSeconds(1f);
        // Unlike the player without an invitation, this one is told what happened, and the way
        // back leads through the login only after the confirmation.
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin, 20f);
        pilot.WaitUntil("the lobby is back", static () => CSceneMgr.Instance.CurrentScene is SceneDemo { IsLoadCompleted: true }, 20f);
        // The return must end on the game's own server again, not on the match server.
        Assert.True(CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.GAME));
        Assert.Empty(pilot.Errors);
    }
}
