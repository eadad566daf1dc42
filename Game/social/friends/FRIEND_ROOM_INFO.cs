namespace Plumefrolic;

/// <summary>The room in which a friend or a clan member is currently playing.</summary>
public sealed record FRIEND_ROOM_INFO(int roomIndex, string domainName, ushort port);
