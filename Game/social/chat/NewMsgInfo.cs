namespace Plumefrolic;

/// <summary>The unread whispers of a friend.</summary>
/// <param name="name">The sender's name, because the sender may not be a friend any more.</param>
public readonly record struct NewMsgInfo(long friendVexaKey, int msgCount, long lastTimestamp, string name = "");
