namespace Plumefrolic;

/// <summary>The room in which a friend or somebody of the clan plays right now.</summary>
public sealed record FRIEND_ROOM_INFO(int roomIndex, string domainName, ushort port);
