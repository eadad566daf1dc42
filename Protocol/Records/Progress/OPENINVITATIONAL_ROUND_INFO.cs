namespace NetMessage;

/// <summary>One of the two rounds of the open invitational.</summary>
public class OPENINVITATIONAL_ROUND_INFO
{
    public short score;
    public ushort birdPoint;
    public ushort playCount;
    public DBTIMESTAMP lastPlayTime = new();
}
