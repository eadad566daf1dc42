namespace NetMessage;

/// <summary>The new- or returning-player group the account belongs to.</summary>
public class USER_CRITERION_INFO
{
    public eUSER_CRITERION_TYPE criterionType; // new or returning player
    public int criterionGroupID;
    public DBTIMESTAMP startDate = new(); // start of the criterion period
}
