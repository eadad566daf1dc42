/*
 * Lists workshop limits and crafts from chosen materials. The crafting answer returns the updated
 * limit with what was paid and gained, so the list need not be requested again.
 */
namespace NetMessage;

public sealed class sGAME_REQ_WORKSHOP_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_WORKSHOP_INFO : Answer
{
    public List<WORKSHOP_LIMIT_INFO> limitInfos = [];
}

public sealed class sGAME_REQ_WORKSHOP_CRAFTING : AsyncSocketClass
{
    public long reqWorkShopID;
    public List<WORKSHOP_CONDITION_ITEM_INFO> conditionMaterials = [];
}

public sealed class sGAME_ANS_WORKSHOP_CRAFTING : Answer
{
    public WORKSHOP_LIMIT_INFO info = new();
    public List<ITEM_SIMPLE_INFO> paymentItems = [];
    /// <summary>
    /// Nested lists keep rewards in groups; flatten them to get one list of items.
    /// </summary>
    public List<List<ITEM_INFO>> craftingReward = [];
    public List<long> skillCardUniqueIds = [];
    public int currentTeamPoint;
}
