using System.Collections;

namespace Plumefrolic;

/// <content>What only a round with a server needs: the start that everybody waits for, and the way back to a round that was lost.</content>
public sealed partial class SceneMainGame
{
    /// <summary>Seconds in which the player reads what has happened, and the server lets the lost connection go.</summary>
    const float UntilLogin = 3f;

    /// <summary>
    /// Without its server an online round can't go on here. The others may still play: the login, which goes by itself, leads back to them.
    /// </summary>
    public void LoseOnlineRound()
    {
        if (isLost || Network.DuplicateLogin) return; // who plays elsewhere now is asked back to the login
        isLost = true;
        Log.Warn("The online round has lost its connection to the server.");
        StopUpdate();
        Engine.CancelNextHole();
        CPlayerManager.MyPlayerInstance()?.SetPacketBlock(true);
        CameraDirection.Instance?.EndCameraDirection();
        EffectDirector.Instance?.ClearRootEffectMaker();
        UIBackground.Instance?.StartLoadingScreen(Engine.m_tSceneName);
        UIWindowManager.Instance?.ShowInstancePopup("ONLINE_ROUND_LOST", closetime: UntilLogin);
        Engine.StartRoutine(ReturnByLogin());
        if (Room.IsObserverMode) Watching.LoseSeat();
    }

    static IEnumerator ReturnByLogin()
    {
        yield return Wait.Seconds(UntilLogin);
        if (!Engine.IsInGamePacketState()) yield break;
        SceneLogin.FadeBack(static () =>
        {
            Network.DisconnetServer();
            Room.IsRoomBreak = true; // a player who finds back is told anew who is there
            Login.isAutoReConnect = true;
        });
    }

    /// <summary>The player was away, and there is nothing for him to play, or not yet.</summary>
    static void WatchOthers(CPlayer golfer)
    {
        golfer.SetState(PLAYERSTATE.PS_HOLEOUT);
        Room.CurGameRule?.WatchOthers();
    }

    /// <summary>When the line of a player breaks, watchers see another one who still plays, or else that the game waits.</summary>
    void OnGameNotPlayerClose(sGAME_NOT_PLAYER_CLOSE msg)
    {
        if (Golfer is { m_bMyPlayer: false } watched && watched.mVexaID == msg.closingUserVexaKey && Room.IsMultiStrokeRule)
            Room.CurGameRule?.WatchOthers();
    }

    /// <summary>Somebody has loaded the hole. Watchers who wait for a player see this one now.</summary>
    static void StopWaiting(long player)
    {
        if (Room.CurGameRule is GameRuleMultiStroke rule && Golfer is { m_bMyPlayer: false } watched
            && (watched.mVexaID == player || watched.GetNetPlayer() is { IsPlaying: false }))
            rule.GetObserver(player, canShowingDisconnectedPlayer: false);
    }

    /// <summary>This device has loaded the hole and may start it.</summary>
    void OnGameNotGameLoading(sGAME_NOT_GAME_LOADING msg)
    {
        if (msg.percent == 100) StopWaiting(msg.userVexaKey);
        if (msg.userVexaKey == Login.playerID && msg.percent == 100 && !m_bFirstUpdate) Network.GAME_REQ_GAME_HOLE_PLAY();
    }

    /// <summary>The server has let the player go. If that has ended the round, its result shows what it has cost.</summary>
    void OnGameAnsGameDropOut(sGAME_ANS_GAME_DROP_OUT msg)
    {
        if (!IsSharedRoundOver) Engine.EndGame();
    }

    void OnGameAnsLeaveRoomObserver(sGAME_ANS_LEAVE_ROOM_OBSERVER msg) => Engine.EndGame();

    void OnGameNotGameHolePlays(sGAME_NOT_GAME_HOLE_PLAYS msg)
    {
        (Room.CurGameRule as GameRuleSwitchMatch)?.ProcessInitHolePlays(msg);
        if (msg.plays.Find(static play => play.firstShotPlayerVexaKey == Room.m_tMyPlayer.userVexaKey) is { } own)
            OnGameNotGameHolePlay(
                new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = own.firstShotPlayerVexaKey, startTime = own.startTime });
    }
}
