namespace Plumefrolic;

/// <summary>Opens the window for leaving the round. Lessons have their own exit.</summary>
public sealed class UIPauseButton : UIGameBase
{
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && !Room.IsBuiltInTutorialMode && !Room.IsGameTipMode;
    }

    public void PauseButtonAction() =>
        UIWindowManager.Instance?.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode);
}
