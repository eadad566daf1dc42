namespace Plumefrolic;

/// <summary>
/// Invites the friend in the same row, if that friend is online. Disabled for friends who have been invited already or are in the room.
/// </summary>
public sealed class UIInviteButton : Component
{
    Q4Button button;
    UI_FriendButton row;

    protected override void OnCreated() => (button, row) = (Object.Get<Q4Button>()!, Object.GetInParents<UI_FriendButton>()!);

    protected override void OnFrame() => button.Interactable = Friends.GetFreind(row.vexaKey) is { logOnStatus: not 0 }
        && !FriendlyMatches.HasInviteFriendInfo(row.vexaKey) && Room.GetPlayerByVexaID(row.vexaKey) is null;

    public void OnClick() => Object.GetInParents<UI_FriendlyMatchInvitePopup>()!.Invite(row.vexaKey);
}
