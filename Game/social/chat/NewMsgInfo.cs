namespace Plumefrolic;

/// <summary>What a friend has whispered that the player hasn't read yet.</summary>
public readonly record struct NewMsgInfo(long friendVexaKey, int msgCount, long lastTimestamp);
