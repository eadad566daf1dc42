namespace Q4;

/// <content>Materials for costumes, and the consumables that a tutorial lends for its round.</content>
public sealed partial class InventoryManager
{
    readonly Dictionary<int, int> haveMaterials = [];
    readonly Dictionary<int, int> tutorialTempSpendItem = [];

    /// <summary>How much there is of each material.</summary>
    public IReadOnlyDictionary<int, int> GetHaveMaterialsDic() => haveMaterials;

    public int GetHaveMaterial(int tableIndex) => haveMaterials.GetValueOrDefault(tableIndex);

    /// <summary>Adds one at least.</summary>
    public void AddMaterial(int tableIndex, int count) => haveMaterials[tableIndex] = GetHaveMaterial(tableIndex) + Math.Max(count, 1);

    /// <returns>Whether there was any.</returns>
    public bool RemoveMaterial(int tableIndex, int count)
    {
        if (!haveMaterials.Remove(tableIndex, out int owned)) return false;
        if (owned > count) haveMaterials[tableIndex] = owned - count;
        return true;
    }

    public void AddTutorialSpendItem(int id, int count) => tutorialTempSpendItem[id] = GetTutorialSpendItemCount(id) + count;

    public int GetTutorialSpendItemCount(int id) => tutorialTempSpendItem.GetValueOrDefault(id);

    /// <returns>False if there is none left.</returns>
    public bool UseTutorialSpendItem(int id)
    {
        if (GetTutorialSpendItemCount(id) == 0) return false;
        tutorialTempSpendItem[id]--;
        return true;
    }

    public void TutorialSpendItemClear() => tutorialTempSpendItem.Clear();
}
