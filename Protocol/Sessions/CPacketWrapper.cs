namespace Interface;

/// <summary>One message on its way to the game: received, or put into the queue by the game itself.</summary>
public sealed record CPacketWrapper(short MsgId, byte[] Data, int Length, SESSION_TYPE Type);
