namespace NetMessage;

/// <summary>Progress of one conditional package offer.</summary>
public class CONDITION_PACKAGE_INFO
{
    public int packageId;
    public int conditionValue; // progress towards the package's open condition
    public DBTIMESTAMP startDate = new(); // time the offer opened
}
