namespace NetMessage;

/// <summary>Where the multiplayer (room) server of a game is reached, sent at login and on entering a multiplay channel.</summary>
public class MULTIPLAYING_INFO
{
    public bool IsAiMultiPlaying; // the running multiplayer game is against AI
    public sbyte[] multiPlayDomainName = new sbyte[40]; // host name of the multiplayer server
    public ushort multiPlayServPort;
    public eCHANNEL_TYPE chType;
    public ushort multiPlayRoomIdx;
    public int partySerial;
}
