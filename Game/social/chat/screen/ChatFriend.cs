namespace Plumefrolic;

/// <summary>Somebody to whisper to.</summary>
/// <param name="Unread">How many of his lines wait.</param>
public readonly record struct ChatFriend(long Key, string Name, eCHAR_TYPE Face, int Unread, bool IsChosen)
{
    public bool Plays => Friends.IsRoomFriend(Key);

    public bool IsHere => Friends.GetFreind(Key) is { logOnStatus: not 0 };
}
