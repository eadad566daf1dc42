namespace Plumefrolic;

/// <summary>A player to whom the player can whisper.</summary>
/// <param name="Unread">The number of unread messages.</param>
public readonly record struct ChatFriend(long Key, string Name, eCHAR_TYPE Leader, int Unread, bool IsChosen)
{
    public bool IsPlaying => Friends.IsRoomFriend(Key);

    public bool IsOnline => Friends.GetFreind(Key) is { logOnStatus: not 0 };
}
