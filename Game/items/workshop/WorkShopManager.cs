namespace Q4;

/// <summary>The recipes of the workshop, and what the player has made of them.</summary>
public sealed partial class WorkShopManager : Singleton<WorkShopManager>
{
    readonly Dictionary<int, WorkShopData> recipes = [];
    readonly Dictionary<(int Group, int Slot, eWORKSHOP_CONDITION, int Index), WorkShopConditionMaterialData> conditions = [];
    readonly Dictionary<(int Group, int Index), WorkShopCommonMaterialData> materials = [];
    readonly Dictionary<(eWORKSHOP_CATEGORY, eWORKSHOP_STATE), WorkShopNpcTalkData> talks = [];

    public void Parse()
    {
        recipes.AddUniqueRows("WORKSHOP_TABLE_data", static recipe => recipe.id);
        conditions.AddUniqueRows("WORKSHOP_CONDITION_MATERIAL_TABLE_data",
            static row => (row.matGroupId, row.id, row.matConditionType, row.index));
        materials.AddUniqueRows("WORKSHOP_IN_ITEM_TABLE_data", static row => (row.matGroupId, row.index));
        talks.AddUniqueRows("WORKSHOP_NPC_TALK_TABLE_data", static row => (row.WorkShopType, row.WorkShopState));
    }

    /// <summary>
    /// Called when another player logs in. How often that player has made each item is known once the player enters the workshop.
    /// </summary>
    public void InitLogin()
    {
        foreach (WorkShopData recipe in recipes.Values) recipe.currentLimitCount = 0;
    }

    public void SetServerLimitInfo(WORKSHOP_LIMIT_INFO limitInfo)
    {
        if (!recipes.TryGetValue((int)limitInfo.workShopTableID, out WorkShopData? recipe)) return;
        (recipe.currentLimitCount, recipe.lastMakingDate) = (limitInfo.currentCraftingCnt, limitInfo.lastCraftingDate);
    }

    /// <summary>The rows of recipes on one shelf.</summary>
    public IEnumerable<IGrouping<int, WorkShopData>> GetWorkShopMakingGroup(eWORKSHOP_CATEGORY category) =>
        recipes.Values.Where(recipe => recipe.WorkShopType == category && recipe.IsUsable).GroupBy(static recipe => recipe.groupId);

    /// <summary>The slots that the player fills, each with what is asked of the piece in it.</summary>
    public IEnumerable<IGrouping<int, WorkShopConditionMaterialData>> GetConditionMaterial(int matGroupId) =>
        conditions.Values.Where(row => row.matGroupId == matGroupId).GroupBy(static row => row.id);

    public List<WorkShopConditionMaterialData> GetConditionMaterial(int matGroupId, int conditionId) =>
        [.. conditions.Values.Where(row => (row.matGroupId, row.id) == (matGroupId, conditionId))];

    public IEnumerable<WorkShopCommonMaterialData> GetCommonMaterial(int matGroupId) =>
        materials.Values.Where(row => row.matGroupId == matGroupId);

    /// <summary>Another line each time; empty where there is nothing to say.</summary>
    public string GetNpcTalk(eWORKSHOP_CATEGORY category, eWORKSHOP_STATE state) =>
        talks.TryGetValue((category, state), out WorkShopNpcTalkData? talk) ? talk.textList[Random.Shared.Next(talk.textList.Length)] : "";
}
