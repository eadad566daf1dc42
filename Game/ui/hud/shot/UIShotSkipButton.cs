namespace Plumefrolic;

/// <summary>A button to skip the ball's flight, if no other player is waiting for it.</summary>
public sealed class UIShotSkipButton : UIGameBase
{
    UIShotSpeedButton? uiShotSpeedButton;

    protected override void OnCreated() => uiShotSpeedButton = Object.GetInChildren<UIShotSpeedButton>(includeHidden: true);

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && !Room.IsMultiStrokeRule && !Room.IsReplayMode && !Room.IsBuiltInTutorialMode && !Room.IsNearPinGame;
            if (base.IsActive && uiShotSpeedButton is { } button) button.IsActive = true;
        }
    }
}
