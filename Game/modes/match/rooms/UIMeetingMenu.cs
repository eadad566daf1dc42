using System.Collections;

namespace Plumefrolic;

/// <summary>
/// A menu on the server where players meet. A player who leaves it for another menu goes back to the server of the lobby's games first; a
/// round stays among the others.
/// </summary>
public abstract class UIMeetingMenu : UIMenuBase
{
    /// <summary>How long the players are seen face to face before the first hole loads.</summary>
    const float PairingTime = 4.5f;

    protected static NetPlayer Own => Room.m_tMyPlayer;

    /// <summary>The first golfer of the deck for matches.</summary>
    protected static PLAY_DECK_INFO OwnDeck => Golfers.MakeDeckInfo(Golfers.GetCharacterDeck(eDeckType.match)[0]);

    protected abstract eCHANNEL_TYPE Channel { get; }

    /// <summary>The round begins: nobody leaves any more.</summary>
    protected bool IsStarting { get; private set; }

    /// <summary>The player is on his way to another menu.</summary>
    public bool IsGoing { get; protected set; }

    protected bool IsAmongOthers => Network.IsConnect(SESSION_TYPE.MULTI) && Network.ChannelType == Channel;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IsStarting = IsGoing = false;
        Friendly.ForgetInvited(); // that was to another room
        Room.RoomStartAction += StartGame;
        Room.RoomBreakAction += GetOut;
        Room.RoomPlayerKickedOut += OnKickOut;
    }

    public override void OnExit()
    {
        Room.RoomStartAction -= StartGame;
        Room.RoomBreakAction -= GetOut;
        Room.RoomPlayerKickedOut -= OnKickOut;
        LobbyStage.Current?.ShowRival(null);
        base.OnExit();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (!IsGoing) Refresh(); // the way back takes a while, and the room is empty by then
    }

    /// <summary>Shows who is there, what they will play, and what the player can do.</summary>
    protected abstract void Refresh();

    protected virtual void StartGame()
    {
        IsStarting = true;
        Chat.EndInvitation(); // nobody can come any more
        SetHoldBackButton(true);
        Refresh();
    }

    /// <summary>The room is gone, or the player is no longer in it.</summary>
    protected virtual void GetOut() => Windows.ChangeMenu(eMENU_MODE.LOBBY);

    protected virtual void OnKickOut(long player) { }

    /// <summary>
    /// No match begins without somebody who has turned to another window. He reads so when he is back, unless it had just begun.
    /// </summary>
    protected void TellMissed() => LateNews.WhenFree(windows =>
    {
        if (this != null) windows.ShowInstancePopup("MATCH_MISSED");
    });

    /// <summary>Said while the others can still hear it.</summary>
    /// <param name="leave">To be called when nothing more is to say.</param>
    protected virtual void SayGoodbye(Action leave) => leave();

    public override void PreChangeMenu(Action changeAction)
    {
        if (!IsAmongOthers || CEngine.Instance?.IsInGameState() == true) base.PreChangeMenu(changeAction);
        else
        {
            IsGoing = true;
            Chat.EndInvitation(); // the way back takes a while, and a guest who came now would find nobody
            SayGoodbye(() => GoBack(changeAction));
        }
    }

    /// <summary>To the server of the lobby's games, where rounds alone begin and most menus have their questions answered.</summary>
    protected void GoBack(Action then)
    {
        Room.Reset();
        Network.ReturnToGameServer();
        StartRoutine(WaitConnectGameServer(then));
    }

    /// <summary>
    /// The next menu may have questions: the server must know the player again, and needs a moment for what it tells by itself.
    /// </summary>
    static IEnumerator WaitConnectGameServer(Action callback)
    {
        while (!Network.IsAtHome) yield return null;
        yield return Wait.Seconds(CGlobalData.Instance.GetMatchServerDelay());
        callback();
    }

    /// <summary>A round begins or the player has given his word: nothing leads him away, not even news.</summary>
    public bool IsHeld => Windows.Topbar is { Object.Active: false };

    /// <summary>Nobody leads the way back then. What there is to tell waits until the player is free.</summary>
    protected static void SetHoldBackButton(bool hold) => Windows.Topbar?.Object.Active = !hold;

    /// <summary>Messages wait until all have been seen.</summary>
    protected static void HoldForPairing()
    {
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        Network.mSeqProcess.FireTrigger(static () => { }, PairingTime);
    }
}
