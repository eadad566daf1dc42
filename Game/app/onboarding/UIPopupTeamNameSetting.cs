namespace Plumefrolic;

/// <summary>Names the player's team.</summary>
public sealed class UIPopupTeamNameSetting : UIPopupBase
{
    public Q4InputField inputField;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        TeamNameForm.Open(inputField);
    }

    public void FocusInput() => TeamNameForm.FocusInput(inputField);

    public void OnClickConfirm() => TeamNameForm.Send(inputField);

    void OnClickClose() => OnClose();
}

static class TeamNameWindows
{
    public static UIPopupBase? ShowPopupTeamNameSetting(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamNameSetting");
}
