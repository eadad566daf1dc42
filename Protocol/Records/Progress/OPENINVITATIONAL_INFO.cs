namespace NetMessage;

/// <summary>The player's state in the open invitational tour event.</summary>
public class OPENINVITATIONAL_INFO
{
    public int groupId;
    public OPENINVITATIONAL_ROUND_INFO[] roundInfos = NewRecords.Array<OPENINVITATIONAL_ROUND_INFO>(2);
    public byte[] charDeck = new byte[6];
    public DBTIMESTAMP lastRewardReceivedTime = new();
    public int courseId;
    public DBTIMESTAMP nextSeasonStartTime = new();
    public DBTIMESTAMP nextSeasonEndTime = new();
}
