namespace NetMessage;

public class WORKSHOP_CONDITION_ITEM_INFO
{
    public int conditionGroupID;
    public int conditionSubGroupID;
    public ITEM_SIMPLE_INFO iteminfo = new();
}
