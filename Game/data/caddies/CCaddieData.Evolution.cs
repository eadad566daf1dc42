/*
 * Loads the evolution steps and the outfits for each rank, and answers which step follows a level
 * or rank and how far a caddie can rise before it. One list of steps is shared by the active
 * caddies, while outfits are kept per caddie. ParseEvolution reads m_CDicCaddieData, so
 * ParseCaddie has to run before it. The lookups rely on the steps being in rising order, because
 * they take the first match or the last entry.
 */
namespace Plumefrolic;

/// <content>The caddies' evolution: its steps, which are the same for all, and each caddie's outfits.</content>
public sealed partial class CCaddieData
{
    readonly Dictionary<eCADDIE_TYPE, List<CCaddieEvolution>> caddieEvolutionDictionary = [];
    readonly Dictionary<eCADDIE_TYPE, List<CCaddieEvolutionCostume>> caddieEvolutionCostumeDictionary = [];

    void ParseEvolution()
    {
        caddieEvolutionDictionary.Clear();
        List<CCaddieEvolution> steps = BinaryParser.StartLoadData<CCaddieEvolution>("CADDIE_EVOLUTION_TABLE_data", autoArray: true);
        foreach (CCaddieEvolution step in steps) step.SetMissionList();
        // Adds the starting rank, which has no missions, so that a search for rank 1 finds a step.
        // An empty table stays empty.
        if (steps.Count > 0) steps.Insert(0, new CCaddieEvolution { evolutionLevel = 1, evolutionRank = 1 });
        // Each active caddie gets the same list object, so a change to a step shows for all of
        // them. Inactive caddies get no entry, and their lookups return null.
        foreach (CCaddie caddie in m_CDicCaddieData.Values)
            if (caddie.active && steps.Count > 0) caddieEvolutionDictionary[caddie.type] = steps;

        caddieEvolutionCostumeDictionary.Clear();
        foreach (CCaddieEvolutionCostume costume in
            BinaryParser.StartLoadData<CCaddieEvolutionCostume>("CADDIE_EVOLUTION_COSTUME_TABLE_data"))
            caddieEvolutionCostumeDictionary.GetOrAddList(costume.type).Add(costume);
    }

    /// <summary>The next step above a level.</summary>
    public CCaddieEvolution? GetCaddieEvolution(eCADDIE_TYPE type, int currentLevel) =>
        caddieEvolutionDictionary.GetValueOrDefault(type)?.Find(step => step.evolutionLevel > currentLevel);

    public CCaddieEvolution? GetCaddieEvolutionByRank(eCADDIE_TYPE type, int rank) =>
        caddieEvolutionDictionary.GetValueOrDefault(type)?.Find(step => step.evolutionRank == rank);

    /// <summary>The step after a rank; at the top, the last one.</summary>
    public CCaddieEvolution? GetNextCaddieEvolutionByRank(eCADDIE_TYPE type, int rank) =>
        GetCaddieEvolutionByRank(type, rank + 1) ?? caddieEvolutionDictionary.GetValueOrDefault(type)?[^1];

    /// <summary>
    /// A caddie without steps counts as being at its last rank. GetLevelLimit depends on this: past
    /// the check, a next step exists.
    /// </summary>
    public bool CheckLastRank(eCADDIE_TYPE type, int rank) =>
        caddieEvolutionDictionary.GetValueOrDefault(type) is not { } steps || rank >= steps[^1].evolutionRank;

    /// <summary>The highest level that a caddie can reach in its rank.</summary>
    public int GetLevelLimit(CADDIE_INFO caddie)
    {
        var type = (eCADDIE_TYPE)caddie.slotIndex;
        int maxLevel = GetCaddie(type)?.max_lv ?? 1;
        // With a max_lv of 60 and the next step at level 20, the limit is 20; at the last rank it
        // is 60. An unknown caddie has the limit 1.
        return CheckLastRank(type, caddie.rank) ? maxLevel
            : Math.Min(maxLevel, GetNextCaddieEvolutionByRank(type, caddie.rank)!.evolutionLevel);
    }

    public CCaddieEvolutionCostume? GetCaddieEvolutionCostume(eCADDIE_TYPE type, int rank) =>
        caddieEvolutionCostumeDictionary.GetValueOrDefault(type)?.Find(costume => costume.evolutionRank == rank);

    /// <summary>The outfit that a piece belongs to, in its most complete version.</summary>
    public CCaddieEvolutionCostume? GetOutfitOf(ItemData piece) =>
        GetCaddieEvolutionCostumeList(piece.caddielimit)?.Where(outfit => outfit.Pieces.Contains(piece.table_idx))
            .MaxBy(static outfit => outfit.Pieces.Count());

    public IReadOnlyList<CCaddieEvolutionCostume>? GetCaddieEvolutionCostumeList(eCADDIE_TYPE type) =>
        caddieEvolutionCostumeDictionary.GetValueOrDefault(type);
}
