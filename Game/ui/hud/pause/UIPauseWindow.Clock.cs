namespace Plumefrolic;

/// <content>
/// A round with other players doesn't wait, so the window shows the time left for the player's turn, and closes when it is over.
/// </content>
public sealed partial class UIPauseWindow
{
    public SceneObject mClock;
    public Q4Text mClockText;

    TurnClock turnClock;

    protected override void OnFrame()
    {
        CPlayer? golfer = AsksAboutUnfinishedRound ? null : TurnClock.Golfer;
        if (golfer is null && mClock.Active) OnClose();
        turnClock.Show(golfer, mClock, mClockText);
    }
}
