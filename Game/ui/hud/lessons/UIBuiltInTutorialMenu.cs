namespace Plumefrolic;

/// <summary>The exit of the introductory hole. It appears once the rest of the game is available.</summary>
public sealed class UIBuiltInTutorialMenu : UIGameBase
{
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.IsBuiltInTutorialMode && BuiltInContentController.CanLeave;
    }

    public void OnClickExit() => BuiltInContentController.Leave();
}
