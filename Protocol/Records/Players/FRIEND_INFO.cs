namespace NetMessage;

/// <summary>One friend or friend request.</summary>
public class FRIEND_INFO
{
    public char[] teamName = new char[30];
    public long friendVexaKey;
    public bool isBluetooth; // added through nearby discovery
    public byte logOnStatus;
    public DBTIMESTAMP lastConnectTime = new();
    public byte leaderCharIndex;
    public DBTIMESTAMP playUseTime = new(); // last time the player borrowed this friend's character for a round
    public DBTIMESTAMP giftDate = new();
}
