namespace NetMessage;

public class SPECIAL_RULE_INFO
{
    public int groupID;
    public int groupSubID;
    public eSPECIAL_RULE_CATEGORY category;
    public eSPECIAL_RULE_SUB_CATEGORY subCategory;
    public int count;
}
