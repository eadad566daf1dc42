using System.Collections.Frozen;

namespace Plumefrolic;

/// <content>The way from a connected socket to the player's account, and back after a broken connection.</content>
public sealed partial class CNetwork
{
    /// <summary>
    /// Whether another device has taken over the account. This device must not take it back until the player is at the login again.
    /// </summary>
    public bool DuplicateLogin { get; set; }

    /// <summary>The only requests that a server accepts before it knows the player.</summary>
    static readonly FrozenSet<MessageId> UnauthenticatedMessages =
    [
        eSERVER_GAME_REQ.GAME_REQ_LOGIN_AUTH, eSERVER_GAME_REQ.GAME_REQ_LOGIN_USER, eSERVER_GAME_REQ.GAME_REQ_MULTIPLAY_CHANNEL_ENTER,
        eSERVER_GAME_REQ.GAME_REQ_RECONNECT, eSERVER_GAME_REQ.GAME_REQ_KEEPALIVE,
    ];

    /// <summary>Whether the server knows who plays.</summary>
    bool isAuthenticated;

    /// <summary>
    /// Whether a request must wait for the login. Late requests from the lobby would end the login, which requests everything again anyway.
    /// </summary>
    public bool IsTooEarly(MessageId id) => !isAuthenticated && Scene is SceneLogin && !UnauthenticatedMessages.Contains(id);

    /// <summary>Cancels the login if the player leaves before the server knows them.</summary>
    public void StopLogin()
    {
        if (isAuthenticated) return;
        m_CClient.DisConnect();
        ClearPackets();
    }

    public SentRequest GAME_REQ_LOGIN_AUTH()
    {
        ClearPackets();
        var request = new sGAME_REQ_LOGIN_AUTH { vexaKey = Login.playerID, uId = Login.uid, dId = Login.did };
        request.channel.Put(LoginData.GetLoginChannel());
        request.market.Put(LoginData.GetMarket());
        request.deviceName.Put(LoginData.GetDeviceModel());
        request.osVersion.Put(LoginData.GetOSVersion());
        request.appVersion.Put(LoginData.GetAppVersion());
        request.nationalCode.Put(LoginData.GetCountryCode());
        return Send(request);
    }

    void OnGameAnsLoginAuth(sGAME_ANS_LOGIN_AUTH msg)
    {
        bool isInUse = msg.err == (ushort)eNETWORK_ERROR_MSG.NERR_DUPLICATION_ID;
        if (isInUse && !Login.isDuplicateAutoReConnect)
        {
            Login.isDuplicateAutoReConnect = Login.isAutoReConnect = true;
            SceneLogin.Enter();
            return;
        }
        Login.isDuplicateAutoReConnect = false;
        if (msg.err != 0)
        {
            if (msg.err == (ushort)eNETWORK_ERROR_MSG.NERR_AUTHFAILED) Login.isVexaAuth = false; // the player has to sign in again
            FailLogin(msg);
            return;
        }
        ServerClock.SetStartTimeAsLogin(msg.systemDate);
        Friends.LoginTimeCheck = ServerClock.GetCurrentTime();
        Login.securityKey = msg.securityKey;
        ForgetInformation();
    }

    /// <summary>Leaves the server, shows the login screen again and says why.</summary>
    void FailLogin(Answer answer, Action? onConfirmed = null)
    {
        (Scene as SceneLogin)?.PopupError(answer.GetType().Name, $"{(eNETWORK_ERROR_MSG)answer.err}");
        DisconnetServer();
        UIWindowManager.Instance?.ShowMessagePopup(Make_PacketErrorMessage(answer.err), onConfirmCallback: onConfirmed);
    }

    public SentRequest GAME_REQ_LOGIN_USER() => Send(new sGAME_REQ_LOGIN_USER
    {
        serviceType = LoginData.GetServiceType(),
        languageCode = (byte)Options.GetInGameLanguage(),
        securityKey = Login.securityKey,
    });

    void OnGameAnsLoginUser(sGAME_ANS_LOGIN_USER msg)
    {
        if (msg.err != 0)
        {
            FailLogin(msg, msg.err == (ushort)eNETWORK_ERROR_MSG.NERR_ALREADY_EXIST_ID ? () => Vexa.Instance?.Logout() : null);
            return;
        }
        (isAuthenticated, hasLostAnswer) = (true, false);
        Vexa.SendSingularEvent(eSINGULAR_EVENT.VEXA_NU);
        Vexa.InitVexaBannerData();
        TickerModel.Instance.InitLogin();
        Campus.InitLogin();
        Workshop.InitLogin();
        Lessons.InitLogin();
        Story.InitLogin();
        Lessons.TutorialFlag = msg.tutorialCompleteStep;
        CAccountLevelData.Instance.SetAccountInfoAsServerLogIn(msg);
        Items.SetGearSlotInfo(msg.gearSlotTableId);
        Mails.InitLogin(hasMail: msg.isMail != 0);
        Login.nationalCode = msg.nationalCode.Text();
        Journey.mStartQuestState = msg.orbJourneyState;
        Pass.InitLogin();
        Golfers.m_leaderCharacter = msg.leaderCharIndex;
        if (msg.teamName.Text() != "") Web.GAME_REQ_CHAT_SERVER_INFO(); // players need a name to chat
    }

    /// <summary>Continues the session that the login has started.</summary>
    public SentRequest GAME_REQ_RECONNECT()
    {
        var request = new sGAME_REQ_RECONNECT { vexaKey = Login.playerID, securityKey = Login.securityKey };
        request.teamName.Put(Login.teamName);
        return Send(request);
    }

    void OnGameAnsReconnect(sGAME_ANS_RECONNECT msg)
    {
        Mails.ResetRequest(); // no mail was announced while the connection was down
        if (msg.err == 0)
        {
            GAME_REQ_SERVER_TIME(); // the device's clock may have been set meanwhile
            networkInfoHelper.RequestMissedChanges();
            Changes.Mark(); // the lobby is already open, but lacks everything that needs a server
            return;
        }
        DisconnetServer();
        UIWindowManager.Instance?.ShowMessagePopup(Make_PacketErrorMessage(msg.err), onConfirmCallback: SceneLogin.Reconnect);
    }

    public SentRequest GAME_REQ_CREATE_TEAM_NAME(string teamName, eCHAR_TYPE leader)
    {
        var request = new sGAME_REQ_CREATE_TEAM_NAME { leaderCharIndex = leader };
        request.teamName.Put(teamName);
        return Send(request);
    }

    /// <summary>The team has a name now and enters the lobby with everything that belongs to it.</summary>
    void OnGameAnsCreateTeamName(sGAME_ANS_CREATE_TEAM_NAME msg)
    {
        if (msg.err != 0)
        {
            UIWindowManager.Instance?.ShowInstancePopupText(Make_PacketErrorMessage(msg.err));
            UIWindowManager.Instance?.GetPopup<UIPopupTeamNameSetting>()?.FocusInput();
            UIWindowManager.Instance?.GetMenu<UITeamNameSetting>()?.FocusInput();
            return;
        }
        SceneLeaderSelect.ForgetLeader();
        Login.SetTeamName(msg.teamName);
        Room.m_tMyPlayer.Name = Login.teamName;
        Web.GAME_REQ_CHAT_SERVER_INFO();
        networkInfoHelper.RequestLoginInfos(ShowFirstPractice, eSERVER_GAME_REQ.GAME_REQ_TOUR_INFO);
    }

    /// <summary>Shows the leader's film. Players who have turned guides off enter the lobby at once.</summary>
    static void ShowFirstPractice()
    {
        eCHAR_TYPE leader = Golfers.m_leaderCharacter;
        string film = CinematicMovieManager.Instance.GetPracticeMovieName(leader);
        if (film == "" || QuestManager.ShouldSkipGuides || UIWindowManager.Instance is not { } windows)
        {
            SceneLogin.EnterLobby();
            return;
        }
        windows.ForceCloseAllMenu();
        windows.ShowPopupVideoPlayer(film, leader, SceneLogin.EnterLobby);
    }

    void OnGameNotCreateChar(sGAME_NOT_CREATE_CHAR msg)
    {
        foreach (GEARITEM gear in msg.defaultGear.Where(gear => gear.itemUniqueId > 0)) Inventory.SetServerGearItem(gear, isNew: true);
        foreach (COSTUME costume in msg.defaultCostume.Where(costume => costume.itemUniqueId > 0)) Inventory.SetServerCostumeInfo(costume);
        Golfers.SetServerCreateCharInfo(msg.charInfo);
    }

    /// <summary>Whether the player has asked to delete the account.</summary>
    bool isDeletingAccount;

    public SentRequest GAME_REQ_ACCOUNT_RESET(bool deletesAccount)
    {
        isDeletingAccount = deletesAccount;
        return Send(new sGAME_REQ_ACCOUNT_RESET { resetCode = deletesAccount ? ResetWord.DeletionCode : ResetWord.Code });
    }

    /// <summary>The player logs in again with a new account. A deleted account is also removed from the device.</summary>
    void OnGameAnsAccountReset(sGAME_ANS_ACCOUNT_RESET msg)
    {
        if (ShowKnownErrorHint(msg, (eNETWORK_ERROR_MSG.NERR_ALREADY_CLUB_POSITION, "CLUB_ETC_01")) || !Accept(msg) || DuplicateLogin)
            return;
        LocalAccountData.Clear();
        Decks.OnAccountReset();
        AlbumManager.OnAccountReset();
        Training.OnAccountReset();
        TeamMatchManager.OnAccountReset();
        League.OnAccountReset();
        NewsfeedManager.OnAccountReset();
        if (isDeletingAccount)
        {
            DisconnetServer();
            Vexa.Instance?.DeletePlayer();
            return;
        }
        SceneLogin.FadeToLogin(() =>
        {
            DisconnetServer();
            Login.isAutoReConnect = true;
        });
    }

    /// <summary>Lets the server write to the player in this language.</summary>
    public SentRequest GAME_REQ_SELECT_LANGUAGE_CODE(eLANGUAGE_CODE language) =>
        IsConnectToGameServer() ? Send(new sGAME_REQ_SELECT_LANGUAGE_CODE { languageCode = (byte)language }) : default;

    void OnGameAnsSelectLanguageCode(sGAME_ANS_SELECT_LANGUAGE_CODE msg) => Accept(msg);

    /// <summary>If the server's time jumps by at least this much, its clock was corrected, or the computer has slept for long.</summary>
    static readonly TimeSpan MajorClockJump = TimeSpan.FromDays(1);

    public SentRequest GAME_REQ_SERVER_TIME() => Send(new sGAME_REQ_SERVER_TIME());

    void OnGameAnsServerTime(sGAME_ANS_SERVER_TIME msg)
    {
        if (!Accept(msg)) return;
        DateTime previousTime = ServerClock.GetCurrentTime();
        ServerClock.SetStartTimeAsLogin(msg.serverTime);
        TimeSpan clockJump = ServerClock.GetPastTime(previousTime);
        CPlayerManager.CurPlayerInstance()?.TurnTime.AdjustForClockJump(clockJump);
        // the login streak was calculated with the wrong time
        if (clockJump.Duration() >= MajorClockJump) RequestAgain(eSERVER_GAME_REQ.GAME_REQ_CONTINUE_LOGIN_INFO);
    }

    /// <summary>Tells the player why the server refused, if it did.</summary>
    static bool Accept(Answer answer)
    {
        if (answer.err == 0) return true;
        UIWindowManager.Instance?.ShowMessagePopup(Make_PacketErrorMessage(answer.err));
        return false;
    }

    /// <summary>The game can't continue without this answer, so a refusal ends the session.</summary>
    bool AcceptOrLeave(Answer answer)
    {
        if (answer.err != 0) PushBackSocketClosePacket();
        return Accept(answer);
    }
}
