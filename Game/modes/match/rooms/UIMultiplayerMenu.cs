using System.Collections;

namespace Plumefrolic;

/// <summary>
/// A menu on the multiplayer server. A player who opens another menu returns to the game server first; a round stays on the multiplayer
/// server.
/// </summary>
public abstract class UIMultiplayerMenu : UIMenuBase
{
    /// <summary>How long the players are seen face to face before the first hole loads.</summary>
    const float PairingDuration = 4.5f;

    protected static NetPlayer OwnPlayer => Room.m_tMyPlayer;

    /// <summary>The first golfer of the deck for matches.</summary>
    protected static PLAY_DECK_INFO OwnDeck => Golfers.MakeDeckInfo(Golfers.GetCharacterDeck(eDeckType.match)[0]);

    protected abstract eCHANNEL_TYPE Channel { get; }

    /// <summary>Whether the round is about to begin, so that nobody can leave.</summary>
    protected bool IsStarting { get; private set; }

    /// <summary>The player is on his way to another menu.</summary>
    public bool IsSwitchingMenu { get; protected set; }

    protected bool IsInChannel => Network.IsConnect(SESSION_TYPE.MULTI) && Network.ChannelType == Channel;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IsStarting = IsSwitchingMenu = false;
        FriendlyMatches.ClearInvitedFriends(); // they were invited to another room
        Room.RoomStartAction += StartGame;
        Room.RoomBreakAction += ExitRoom;
        Room.RoomPlayerKickedOut += OnKickOut;
    }

    public override void OnExit()
    {
        Room.RoomStartAction -= StartGame;
        Room.RoomBreakAction -= ExitRoom;
        Room.RoomPlayerKickedOut -= OnKickOut;
        LobbyStage.Current?.ShowRival(null);
        base.OnExit();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (!IsSwitchingMenu) Refresh(); // while the connection changes, the room is already empty
    }

    /// <summary>Shows who is there, what they will play, and what the player can do.</summary>
    protected abstract void Refresh();

    protected virtual void StartGame()
    {
        IsStarting = true;
        Chat.EndInvitation(); // nobody can join any more
        SetHoldBackButton(true);
        Refresh();
    }

    /// <summary>The room is gone, or the player is no longer in it.</summary>
    protected virtual void ExitRoom() => Windows.ChangeMenu(eMENU_MODE.LOBBY);

    protected virtual void OnKickOut(long player) { }

    /// <summary>
    /// The match doesn't begin without a player who has switched to another window. The message appears when the player returns, unless the
    /// menu has closed.
    /// </summary>
    protected void ShowMatchMissed() => DeferredNotifications.ShowWhenIdle(windows =>
    {
        if (this != null) windows.ShowInstancePopup("MATCH_MISSED");
    });

    /// <summary>Informs the other players before the connection closes.</summary>
    /// <param name="leave">Must be called afterwards.</param>
    protected virtual void NotifyLeaving(Action leave) => leave();

    public override void PreChangeMenu(Action changeAction)
    {
        if (!IsInChannel || CEngine.Instance?.IsInGameState() == true) base.PreChangeMenu(changeAction);
        else
        {
            IsSwitchingMenu = true;
            Chat.EndInvitation(); // the connection is about to change, and a guest who joined now would find nobody
            NotifyLeaving(() => ReturnToLobbyServer(changeAction));
        }
    }

    /// <summary>Returns to the game server, which solo rounds and most menus need.</summary>
    protected void ReturnToLobbyServer(Action onDone)
    {
        Room.Reset();
        Network.ReturnToGameServer();
        StartRoutine(WaitConnectGameServer(onDone));
    }

    /// <summary>
    /// The next menu may send requests, so the server must have logged the player in again. It also needs a moment for the messages that it
    /// sends by itself.
    /// </summary>
    static IEnumerator WaitConnectGameServer(Action callback)
    {
        while (!Network.IsLobbyServerReady) yield return null;
        yield return Wait.Seconds(CGlobalData.Instance.GetMatchServerDelay());
        callback();
    }

    /// <summary>Whether the player is bound to a round or an invitation, so that no other menu or news may open.</summary>
    public bool IsLocked => Windows.Topbar is { Object.Active: false };

    /// <summary>Hides the top bar with its back button, and delays news.</summary>
    protected static void SetHoldBackButton(bool hold) => Windows.Topbar?.Object.Active = !hold;

    /// <summary>Holds back messages until all players have been shown.</summary>
    protected static void HoldForPairing(float duration = PairingDuration)
    {
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        Network.mSeqProcess.FireTrigger(static () => { }, duration);
    }
}
