using Q4.GAME;

namespace Plumefrolic;

/// <summary>Asks before the game ends, so that nobody loses a round to a wrong key.</summary>
public sealed class UIPopupQuit : UIPopupBase
{
    public Q4Text m_Description;

    /// <summary>A player who stays finds everything as it was: a guide leads on, and nobody strikes out of turn.</summary>
    protected override bool FreesTouches => false;

    /// <summary>Lies above the ball that hops until the server answers: it may never do so.</summary>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Windows.GetRoot(WindowType).MoveToFront();
        if (CEngine.Instance?.IsInGameState() == true && !Room.IsObserverMode)
            m_Description.TextKey = Room.IsShared ? "QUIT_SHARED_ROUND_DESC" : SingleRoundingSave.KeepsRound
                ? "QUIT_KEPT_ROUND_DESC" : "QUIT_ROUND_DESC";
    }

    public override void OnExit()
    {
        base.OnExit();
        Windows.GetRoot(EnumUIWindowType.waitPopup).MoveToFront();
    }

    public void OnClickQuit() => CEngine.Quit();

    public void OnClickStay() => OnClose();
}
