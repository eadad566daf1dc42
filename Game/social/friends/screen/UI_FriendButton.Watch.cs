namespace Plumefrolic;

/// <content>A friend who plays can be watched.</content>
public sealed partial class UI_FriendButton
{
    public void OnClickWatchGame() => Watching.Begin(mInfo.friendVexaKey);
}
