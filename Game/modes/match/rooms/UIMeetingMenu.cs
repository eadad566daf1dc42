using System.Collections;

namespace Plumefrolic;

/// <summary>
/// A menu on the server where players meet. Whoever leaves it for another menu goes back to the server of the lobby's games first; a round
/// stays among the others.
/// </summary>
public abstract class UIMeetingMenu : UIMenuBase
{
    /// <summary>How long the players are seen face to face before the first hole loads.</summary>
    const float PairingTime = 4.5f;

    /// <summary>The first golfer of the deck for matches.</summary>
    protected static PLAY_DECK_INFO OwnDeck => Golfers.MakeDeckInfo(Golfers.GetCharacterDeck(eDeckType.match)[0]);

    protected abstract eCHANNEL_TYPE Channel { get; }

    protected bool IsAmongOthers => Network.IsConnect(SESSION_TYPE.MULTI) && Network.ChannelType == Channel;

    /// <summary>Said while the others can still hear it.</summary>
    /// <param name="leave">To be called when nothing more is to say.</param>
    protected virtual void SayGoodbye(Action leave) => leave();

    public override void PreChangeMenu(Action changeAction)
    {
        if (!IsAmongOthers || CEngine.Instance?.IsInGameState() == true) base.PreChangeMenu(changeAction);
        else SayGoodbye(() =>
        {
            Room.Reset();
            Network.ReturnToGameServer();
            StartRoutine(WaitConnectGameServer(changeAction));
        });
    }

    /// <summary>The next menu may have questions: the server must know the player again.</summary>
    static IEnumerator WaitConnectGameServer(Action callback)
    {
        while (!Network.IsConnect(SESSION_TYPE.GAME) || Network.mSeqProcess.IsWait) yield return null;
        callback();
    }

    /// <summary>Nobody leads the way back while a round begins or the player has given his word.</summary>
    protected static void SetHoldBackButton(bool hold) => Windows.Topbar?.Object.Active = !hold;

    /// <summary>Messages wait until all have been seen.</summary>
    protected static void HoldForPairing()
    {
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        Network.mSeqProcess.FireTrigger(static () => { }, PairingTime);
    }

    public override void OnExit()
    {
        LobbyStage.Current?.ShowRival(null);
        base.OnExit();
    }
}
