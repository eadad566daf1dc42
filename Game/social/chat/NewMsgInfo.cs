namespace Plumefrolic;

/// <summary>What a friend has whispered that the player hasn't read yet.</summary>
/// <param name="name">Of who has whispered: he may be no friend any more.</param>
public readonly record struct NewMsgInfo(long friendVexaKey, int msgCount, long lastTimestamp, string name = "");
