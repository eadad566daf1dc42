namespace Plumefrolic;

/// <summary>Asks the friend in whose row it stands, if he plays at all now. Whoever is asked or there already isn't asked again.</summary>
public sealed class UIInviteButton : Component
{
    Q4Button button;
    UI_FriendButton row;

    protected override void OnCreated() => (button, row) = (Object.Get<Q4Button>()!, Object.GetAbove<UI_FriendButton>()!);

    protected override void OnFrame() => button.Interactable = Friends.GetFreind(row.vexaKey) is { logOnStatus: not 0 }
        && !Friendly.HasInviteFriendInfo(row.vexaKey) && Room.GetPlayerByVexaID(row.vexaKey) is null;

    public void OnClick() => Object.GetAbove<UI_FriendlyMatchInvitePopup>()!.Invite(row.vexaKey);
}
