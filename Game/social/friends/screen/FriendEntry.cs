namespace Plumefrolic;

/// <summary>A row of a list of players.</summary>
public readonly record struct FriendEntry(FRIEND_INFO Info, UI_FriendButton.BUTTON_STATE State = UI_FriendButton.BUTTON_STATE.MAX);
