/*
 * Plays logins from start to end: the first one, lost connections at several stages, a second
 * device, damaged or locked account files, testers' options, and servers that start late or not at
 * all. The pilot runs the client, taps objects by name and waits for conditions, while faults are
 * caused from outside, by packets put into the client's own queue or by files and folders that
 * block the server. Client time passes in the pilot's waits, but local servers work in real time,
 * so those are awaited with SpinWait. Static settings that a test changes have to be set back, as
 * later tests share them.
 */
using AssetBundles;
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Pilot;
using pv;
using Q4;
using vexa;

namespace Plumefrolic.Tests;

public sealed class LoginTests : IDisposable
{
    /// <summary>
    /// xUnit creates an instance of the class for each test case, so each case gets its own pilot,
    /// which Dispose ends.
    /// </summary>
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void A_new_player_reaches_the_lobby_and_is_recognised_next_time()
    {
        // Single also fails the test if the scenario is renamed or its name is used twice.
        Scenario.All.Single(scenario => scenario.Name == "login").Run(pilot);
        Assert.Empty(pilot.Errors);
        Assert.Equal([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03, eCHAR_TYPE.D04],
            CharacterSlotManager.Instance.GetAllHaveCharacter().Keys);
        Assert.True(CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1) > 0);
    }

    [Fact]
    public void Giving_the_team_up_starts_over()
    {
        Scenario.All.Single(scenario => scenario.Name == "anew").Run(pilot);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_connection_lost_before_the_first_choice_resumes_there()
    {
        static bool CanChooseGolfer() => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect { IsLoadCompleted: true };
        pilot.StartServer();
        CommonSteps.LogIn(pilot);
        pilot.WaitUntil("the golfers appear", CanChooseGolfer);
        // The packet goes into the client's own queue. The client behaves as if the connection had
        // been lost, while the server keeps running and can accept the next login.
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitSeconds(1f);
        pilot.Tap("UI_Reconnect/Reconnect");
        // This wait must come before the next one. CanChooseGolfer already held before the
        // connection was lost, so it could succeed at once on the old scene.
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin);
        pilot.WaitUntil("the golfers wait again", CanChooseGolfer);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_connection_lost_after_choosing_a_leader_resumes_at_the_team_name()
    {
        pilot.StartServer();
        CommonSteps.LogIn(pilot);
        pilot.WaitUntil("the golfers appear", static () => SceneObject.Find("PickD03") is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("PickD03");
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickConfirm");
        pilot.WaitUntil("the team needs a name", static () => SceneObject.Find("TeamName") is not null);
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitSeconds(1f);
        pilot.Tap("UI_Reconnect/Reconnect");
        // The golfer isn't chosen again after the new login. That the menu for the name opens
        // directly, and that D03 is the leader at the end, shows that the server or the client has
        // kept the choice.
        pilot.WaitUntil("the name is asked for again", static () => UIWindowManager.Instance?.GetMenu<UITeamNameSetting>() is not null);
        pilot.WaitSeconds(1f);
        SceneObject.Find("TeamName")!.Get<InputField>()!.Content = "Larks";
        pilot.Tap("UI_TeamNameSetting/OnClickConfirm");
        pilot.WaitUntil("the lobby is there", static () => GamePilot.IsInLobby, 60f);
        Assert.Equal((eCHAR_TYPE.D03, "Larks"), (CharacterSlotManager.Instance.m_leaderCharacter, LoginData.Instance.teamName));
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Otherwise, the film would continue over the login, and leave it at its end.</summary>
    [Fact]
    public void A_connection_lost_during_the_first_film_skips_the_rest_of_it()
    {
        pilot.StartServer();
        CommonSteps.LogIn(pilot);
        pilot.WaitUntil("the golfers appear", static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect { IsLoadCompleted: true });
        // The film only plays while guides aren't skipped. The setting is static, so it is turned
        // back as soon as the film has begun, and the second login runs without guides.
        QuestManager.ShouldSkipGuides = false;
        // Sending the request directly replaces the screens for the leader and the name, which
        // other tests cover.
        CNetwork.Instance.GAME_REQ_CREATE_TEAM_NAME("Larks", eCHAR_TYPE.D01);
        pilot.WaitUntil("the film begins", static () => UIWindowManager.Instance!.GetPopup<VideoPlayController>() is { Alpha: 1f });
        QuestManager.ShouldSkipGuides = true;
        CNetwork.Instance.PushBackSocketClosePacket();
        pilot.WaitSeconds(1f);
        pilot.Tap("UI_Reconnect/Reconnect");
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin);
        // The film's popup must be gone by the time the login scene is back, not merely hidden.
        Assert.Null(UIWindowManager.Instance!.GetPopup<VideoPlayController>());
        pilot.WaitUntil("the lobby is open", static () => GamePilot.IsInLobby);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public async Task A_login_on_another_device_ends_this_one()
    {
        Scenario.All.Single(scenario => scenario.Name == "login").Run(pilot);
        // The second client uses the id and token of the same account, so the server sees one
        // player on two connections.
        PlatformAccount account = PlatformAccount.LoadOrCreate();
        using var otherDevice = new TestClient(new Uri(WebDefine.CUR_URL), account.playerId, account.playerToken);
        // The task isn't awaited at once, because the client only gets to show its message while
        // the pilot runs it.
        Task login = otherDevice.Login();
        pilot.WaitUntil("the player is told", static () => SceneObject.Find("UI_MessageBoxOK") is not null);
        await login;
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        pilot.WaitUntil("the login is open", static () => UI_Login.Instance is { Enabled: true });

        pilot.WaitSeconds(1f);
        pilot.Tap("Guest");
        pilot.WaitUntil("the round begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        CEngine.Instance!.EndGame();
        pilot.WaitUntil("the lobby is open", static () => GamePilot.IsInLobby);
        CNetwork.Instance.PushBackSocketClosePacket(); // the guest wants something that needs an account
        // No tap on Reconnect is needed here, unlike in the tests above: a guest is led straight
        // to the login.
        pilot.WaitUntil("the login is back", static () => CSceneMgr.Instance.CurrentScene is SceneLogin);
    }

    [Fact]
    public void A_player_forgotten_by_the_server_may_log_in_again()
    {
        pilot.StartServer();
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the platform knows the player", static () => LoginData.Instance.isVexaAuth
            && UI_Login.Instance is { m_btnLogin.Active: true });
        LoginData.Instance.did++; // the account belongs to another device
        pilot.WaitSeconds(0.5f);
        pilot.Tap("TeeOff");
        pilot.WaitUntil("the player is told", static () => SceneObject.Find("UI_MessageBoxOK") is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        pilot.WaitSeconds(0.5f);
        // The test doesn't restore the changed number. The second attempt has to succeed through
        // what the client itself did after the refusal.
        pilot.Tap("TeeOff");
        pilot.WaitUntil("the golfers appear", static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect { IsLoadCompleted: true });
    }

    [Fact]
    public void A_player_whose_account_is_damaged_is_told()
    {
        // The data folder must be set before the account is created, because this test damages the
        // account before the pilot starts the program.
        AppFolders.Data = pilot.DataFolder;
        PlatformAccount.LoadOrCreate();
        // Both files are overwritten, so neither can replace the other.
        foreach (string name in (string[])["account", "account.last"]) File.WriteAllText(Path.Combine(AppFolders.Data, name), "");
        pilot.Start(AppScenes.Patch);
        pilot.WaitUntil("the player is told", static () => SceneObject.Find("UI_MessageBoxOK") is not null);
    }

    [Fact]
    public void Testers_log_in_under_the_name_they_enter()
    {
        // This is static, so the finally block turns it off again even if an assertion fails.
        Cheat.IsAllowed = true;
        try
        {
            pilot.StartServer();
            CommonSteps.StartProgram(pilot);
            pilot.WaitUntil("the platform knows the player", static () => LoginData.Instance.isVexaAuth
                && UI_Login.Instance is { m_btnLogin.Active: true });
            long usualId = LoginData.Instance.playerID;
            pilot.WaitSeconds(0.5f);
            SceneObject.Find("TestId")!.Get<InputField>()!.Content = "anna";
            pilot.Tap("TeeOff");
            pilot.WaitUntil("the golfers appear",
                static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect { IsLoadCompleted: true });
            Assert.NotEqual(usualId, LoginData.Instance.playerID);
            // Asking for both ids again must return the ones used before. A new id on every call
            // would make a tester a different player at each login.
            Assert.Equal((usualId, LoginData.Instance.playerID),
                (PlatformAccount.GetOrCreateTesterId(""), PlatformAccount.GetOrCreateTesterId("anna")));
            Assert.Empty(pilot.Errors);
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    [Fact]
    public void Testers_who_return_to_the_login_stay_on_the_server_they_chose()
    {
        const int OtherServer = 2;
        // Looks the panel up at each call, so that nothing from the login screen before the
        // reconnection is used.
        static UI_LoginTesters GetTesters() => UI_Login.Instance!.Object.GetInChildren<UI_LoginTesters>()!;
        Cheat.IsAllowed = true;
        try
        {
            pilot.StartServer();
            CommonSteps.StartProgram(pilot);
            pilot.WaitUntil("the platform knows the player", static () => LoginData.Instance.isVexaAuth
                && UI_Login.Instance is { m_btnLogin.Active: true });
            pilot.WaitSeconds(0.5f);
            pilot.Tap("OtherServer");
            SceneObject.Find("TestIp")!.Get<InputField>()!.Content = "localhost"; // the same server under another name
            SceneObject.Find("TestPort")!.Get<InputField>()!.Content = $"{new Uri(WebDefine.CUR_URL).Port}";
            pilot.Tap("TeeOff");
            pilot.WaitUntil("the golfers appear",
                static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect { IsLoadCompleted: true });
            CNetwork.Instance.PushBackSocketClosePacket();
            pilot.WaitSeconds(1f);
            pilot.Tap("UI_Reconnect/Reconnect");
            pilot.WaitUntil("the login is back",
                static () => CSceneMgr.Instance.CurrentScene is SceneLogin && UI_Login.Instance is not null);
            // The choice is read first, then reset, and only then compared. If the comparison came
            // earlier, a failure would leave the other server selected for later tests.
            int server = GetTesters().m_ServerCheckToggleGroup.Current;
            GetTesters().m_ServerCheckToggleGroup.Current = 0; // for the next tests
            GetTesters().Apply();
            Assert.Equal(OtherServer, server);
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    [Fact]
    public void A_second_game_on_the_machine_joins_the_firsts_server()
    {
        pilot.StartServer();
        string firstUrl = WebDefine.CUR_URL;
        // The address is initialised anew, so that finding the first one below is the work of the
        // second LocalServer.
        WebDefine.InitAutoURL("");
        using var secondServer = new LocalServer(Path.Combine(pilot.DataFolder, "server"));
        Assert.Equal((false, firstUrl), (secondServer.IsRunningHere, WebDefine.CUR_URL));
    }

    [Fact]
    public void Of_two_games_started_together_the_second_waits_for_the_firsts_server()
    {
        pilot.StartServer();
        string firstUrl = WebDefine.CUR_URL, addressFile = Path.Combine(pilot.DataFolder, "server", "address"),
            addressText = File.ReadAllText(addressFile);
        // The first server still runs, but without this file it looks like one that hasn't
        // announced its address yet. Writing the same text back later completes its start.
        File.Delete(addressFile);
        WebDefine.InitAutoURL("");
        using var secondServer = new LocalServer(Path.Combine(pilot.DataFolder, "server"));
        File.WriteAllText(addressFile, addressText);
        Assert.True(SpinWait.SpinUntil(() => WebDefine.CUR_URL == firstUrl, TimeSpan.FromSeconds(30)));
    }

    /// <summary>A folder in place of the database simulates a disk that can't be written.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_cannot_open_the_accounts_starts_its_server_as_soon_as_it_can(bool isLockedFirst)
    {
        string folder = Path.Combine(pilot.DataFolder, "server");
        DirectoryInfo obstacle = Directory.CreateDirectory(Path.Combine(folder, "players.db"));
        // In the locked case, the new server first meets a lock file that nobody else may open.
        // The lock is released right after the constructor, so the server has to try again, and
        // only then runs into the folder that blocks the database.
        FileStream? otherServersLock = isLockedFirst
            ? new FileStream(Path.Combine(folder, "players.db.lock"), FileMode.Create, FileAccess.Write, FileShare.None) : null;
        using var server = new LocalServer(folder);
        otherServersLock?.Dispose();
        string? reportedFolder = null;
        Assert.True(SpinWait.SpinUntil(() => (reportedFolder ??= WriteFaults.TakeFaultyFolder()) is not null, TimeSpan.FromSeconds(30)));
        Assert.Equal((folder, false), (reportedFolder, server.IsRunningHere));
        // Delete without an argument only removes an empty folder, so it would throw if the server
        // had put something inside.
        obstacle.Delete();
        Assert.True(SpinWait.SpinUntil(() => server.IsRunningHere, TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void A_player_without_a_server_reaches_the_login_and_gets_in_once_there_is_one()
    {
        // The obstacle must exist before the server starts. Otherwise, the server would open its
        // database and the login would be answered.
        DirectoryInfo obstacle = Directory.CreateDirectory(Path.Combine(pilot.DataFolder, "server", "players.db"));
        pilot.StartServer();
        WriteFaults.TakeFaultyFolder(); // its message would cover the login
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("nobody answers", static () => UI_Login.Instance?.m_descText.TextKey == "UI_MAINTENANCE");
        obstacle.Delete();
        // the server retries every few seconds, in real time
        Assert.True(SpinWait.SpinUntil(() => pilot.HasOwnServer, TimeSpan.FromSeconds(60)));
        pilot.WaitSeconds(0.5f);
        pilot.Tap("TeeOff");
        pilot.WaitUntil("the golfers appear", static () => CSceneMgr.Instance.CurrentScene is SceneLeaderSelect { IsLoadCompleted: true });
    }

    [Fact]
    public void An_account_held_by_another_program_is_requested_again()
    {
        pilot.StartServer();
        // FileShare.None keeps the program from opening its account file. The block ends before
        // the message is confirmed, so the attempt that follows can succeed.
        using (new FileStream(Path.Combine(pilot.DataFolder, "account"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
        {
            pilot.Start(AppScenes.Patch);
            pilot.WaitUntil("the player is told", static () => SceneObject.Find("UI_MessageBoxOK") is not null);
        }
        pilot.WaitSeconds(0.5f);
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        pilot.WaitUntil("the platform is ready", static () => Vexa.Instance!.m_bIsInit);
    }

    [Fact]
    public void Guests_can_play_without_a_server()
    {
        // Nothing is expected to listen on port 1 of this machine, so requests fail without
        // reaching a real server.
        WebDefine.InitAutoURL("http://127.0.0.1:1/");
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the player is asked whether to try again", static () => SceneObject.Find("PatchCancel") is not null);
        pilot.WaitSeconds(0.3f);
        pilot.Tap("PatchCancel");
        pilot.WaitUntil("nobody answers", static () => UI_Login.Instance?.m_descText.TextKey == "UI_MAINTENANCE");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("Guest");
        // The download has been declined, so the course of the guest's round must already be
        // complete on the disk.
        Assert.True(AssetBundleManager.IsDownloadedCompleteCourse("C01"));
        pilot.WaitUntil("the round begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Assert.Empty(pilot.Errors);
    }
}
