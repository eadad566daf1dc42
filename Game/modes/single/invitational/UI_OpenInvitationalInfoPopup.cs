namespace Plumefrolic;

/// <summary>How the open invitational is played.</summary>
public sealed class UI_OpenInvitationalInfoPopup : UIPopupBase
{
    public void OnClickClose() => OnClose();
}
