namespace Plumefrolic;

/// <summary>Asks the friend in whose row it stands.</summary>
public sealed class UIInviteButton : Component
{
    public void OnClick() => Object.GetAbove<UI_FriendlyMatchInvitePopup>()!.Invite(Object.GetAbove<UI_FriendButton>()!.vexaKey);
}
