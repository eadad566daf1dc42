using Q4.GAME;

namespace Plumefrolic;

/// <summary>Asks before the game is closed, so that nobody loses a round by pressing the wrong key.</summary>
public sealed class UIPopupQuit : UIPopupBase
{
    public Q4Text m_Description;

    /// <summary>Leaves blocked input as it is: if the player stays, a guide can continue, and nobody can play out of turn.</summary>
    protected override bool RemovesInputBlocks => false;

    /// <summary>Moves the window above the wait box, because the server may never answer.</summary>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Windows.GetRoot(WindowType).MoveToFront();
        if (CEngine.Instance?.IsInGameState() == true && !Room.IsObserverMode)
            m_Description.TextKey = Room.IsShared ? "QUIT_SHARED_ROUND_DESC" : SingleRoundingSave.IsRoundResumable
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
