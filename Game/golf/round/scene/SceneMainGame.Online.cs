using System.Collections;

namespace Plumefrolic;

/// <content>Parts of a round that need a server: the common start, and the way back to a round after a lost connection.</content>
public sealed partial class SceneMainGame
{
    /// <summary>Seconds for the player to read the message and for the server to close the lost connection.</summary>
    const float LoginDelay = 3f;

    /// <summary>
    /// An online round can't continue without its server. The others may still be playing, and the automatic login leads back to them.
    /// </summary>
    public void LoseOnlineRound()
    {
        if (hasLostServer || Network.DuplicateLogin) return; // the player has logged in elsewhere and is sent to the login
        hasLostServer = true;
        Log.Warn("The online round has lost its connection to the server.");
        StopUpdate();
        GameEngine.CancelNextHole();
        CPlayerManager.MyPlayerInstance()?.SetPacketBlock(true);
        CameraDirection.Instance?.EndCameraDirection();
        EffectDirector.Instance?.ClearRootEffectMaker();
        UIBackground.Instance?.StartLoadingScreen(GameEngine.m_tSceneName);
        UIWindowManager.Instance?.ShowInstancePopup("ONLINE_ROUND_LOST", closetime: LoginDelay);
        GameEngine.StartRoutine(ReturnToLoginLater());
        if (Room.IsObserverMode) Watching.HandleConnectionLost();
    }

    static IEnumerator ReturnToLoginLater()
    {
        yield return Wait.Seconds(LoginDelay);
        if (!GameEngine.IsInGamePacketState()) yield break;
        SceneLogin.FadeToLogin(static () =>
        {
            Network.DisconnetServer();
            Room.IsRoomBreak = true; // the room's data is sent again after the login
            Login.isAutoReConnect = true;
        });
    }

    /// <summary>The player has rejoined a hole and has nothing to play, or not yet.</summary>
    static void WatchOthers(CPlayer golfer)
    {
        golfer.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule?.WatchOthers();
    }

    /// <summary>
    /// When the watched player loses the connection, the camera moves to another one who still plays, or the screen says that the game
    /// waits.
    /// </summary>
    void OnGameNotPlayerClose(sGAME_NOT_PLAYER_CLOSE msg)
    {
        if (Golfer is { m_bMyPlayer: false } watched && watched.mVexaID == msg.closingUserVexaKey && Room.IsMultiStrokeRule)
            Room.CurGameRule?.WatchOthers();
    }

    /// <summary>A player has loaded the hole. Watchers who are waiting now see this player.</summary>
    static void ShowArrivedPlayer(long playerKey)
    {
        if (Room.CurGameRule is GameRuleMultiStroke rule && Golfer is { m_bMyPlayer: false } watched
            && (watched.mVexaID == playerKey || watched.GetNetPlayer() is { IsPlaying: false }))
            rule.GetObserver(playerKey, canShowingDisconnectedPlayer: false);
    }

    /// <summary>Asks the server to start the hole once this device has loaded it.</summary>
    void OnGameNotGameLoading(sGAME_NOT_GAME_LOADING msg)
    {
        if (msg.percent == 100) ShowArrivedPlayer(msg.userVexaKey);
        if (msg.userVexaKey == Login.playerID && msg.percent == 100 && !m_bFirstUpdate) Network.GAME_REQ_GAME_HOLE_PLAY();
    }

    /// <summary>The server has accepted that the player quits. If that has ended the round, its result shows the cost.</summary>
    void OnGameAnsGameDropOut(sGAME_ANS_GAME_DROP_OUT msg)
    {
        if (!IsSharedRoundOver) GameEngine.EndGame();
    }

    void OnGameAnsLeaveRoomObserver(sGAME_ANS_LEAVE_ROOM_OBSERVER msg) => GameEngine.EndGame();

    void OnGameNotGameHolePlays(sGAME_NOT_GAME_HOLE_PLAYS msg)
    {
        (Room.CurGameRule as GameRuleSwitchMatch)?.ProcessInitHolePlays(msg);
        if (msg.plays.Find(static play => play.firstShotPlayerVexaKey == Room.m_tMyPlayer.userVexaKey) is { } own)
            OnGameNotGameHolePlay(
                new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = own.firstShotPlayerVexaKey, startTime = own.startTime });
    }
}
