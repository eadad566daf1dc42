namespace Plumefrolic;

/// <summary>The way out of the first hole. It appears as soon as there is a game to go to.</summary>
public sealed class UIBuiltInTutorialMenu : UIGameBase
{
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.IsBuiltInTutorialMode && BuiltInContentController.IsWayOpen;
    }

    public void OnClickExit() => BuiltInContentController.Leave();
}
