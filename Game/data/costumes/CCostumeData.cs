/*
 * Loads the costume tables and answers lookups on sets, single costumes and default outfits. Parse
 * has to run first; before that, lookups return null, 0 or empty collections. Sets and singles are
 * each indexed in more than one way over the same row objects, so a change to a row shows in each
 * index. The reward and level checks of the costume book read these collections together with the
 * player's registered costumes.
 */
namespace Plumefrolic;

/// <summary>All costume data of the game, and the player's collection.</summary>
public sealed partial class CCostumeData : Singleton<CCostumeData>
{
    List<CostumeBookSet> costumeCombineBookSetScript = [];
    List<AICostumeBookSet> aiCostumeCombineBookSetScript = [];
    List<CharacterDefaultCostume> costumeDefaultCharacterScript = [];
    /// <summary>
    /// Keyed by group_id.
    /// </summary>
    readonly Dictionary<int, CostumeBookSet> costumeBookSetDic = [];
    /// <summary>
    /// Keyed by golfer, then by group_id.
    /// </summary>
    readonly Dictionary<eCHAR_TYPE, Dictionary<int, List<CostumeBookSingle>>> costumeCombineBookSingleDic = [];
    /// <summary>
    /// Keyed by group_id alone, so one list can mix the costumes of several golfers.
    /// </summary>
    readonly Dictionary<int, List<CostumeBookSingle>> costumeBookSingleDic = [];

    /// <summary>Reads the tables again. The player's collection stays.</summary>
    public void Parse()
    {
        ParseCombine();
        ParseBookSets();
        aiCostumeCombineBookSetScript = BinaryParser.StartLoadData<AICostumeBookSet>("AI_COSTUME_TABLE_data");
        ParseSetAnimations();
        ParseBookSingles();
        costumeDefaultCharacterScript = BinaryParser.StartLoadData<CharacterDefaultCostume>("CHARACTER_DEFAULT_COSTUME_TABLE_data");
        ParseAbilities();
        costumeUpgradeScript = BinaryParser.StartLoadData<CostumeUpgradeTable>("COSTUME_UPGRADE_TABLE_data");
    }

    void ParseBookSets()
    {
        // TryAdd never replaces an entry, so without this a reload would leave old rows here while
        // the list holds new ones.
        costumeBookSetDic.Clear();
        costumeCombineBookSetScript = BinaryParser.StartLoadData<CostumeBookSet>("COSTUME_BOOK_SET_TABLE_data");
        for (int i = 0; i < costumeCombineBookSetScript.Count; i++)
        {
            // The position counts from 0 and comes from the load order, not from a column.
            costumeCombineBookSetScript[i].index = i;
            // If a group_id appears twice, the first row is kept and no exception is thrown.
            costumeBookSetDic.TryAdd(costumeCombineBookSetScript[i].group_id, costumeCombineBookSetScript[i]);
        }
    }

    void ParseBookSingles()
    {
        // The lists below are appended to, so leftovers would appear twice and count double in
        // IsReadyCostumeBookLevelup.
        costumeCombineBookSingleDic.Clear();
        costumeBookSingleDic.Clear();
        foreach (CostumeBookSingle single in BinaryParser.StartLoadData<CostumeBookSingle>("COSTUME_BOOK_SINGLE_TABLE_data"))
        {
            // The new dictionary is assigned to both the entry and the local variable, so the row
            // added next lands in the stored one.
            if (!costumeCombineBookSingleDic.TryGetValue(single.character, out Dictionary<int, List<CostumeBookSingle>>? groups))
                costumeCombineBookSingleDic[single.character] = groups = [];
            groups.GetOrAddList(single.group_id).Add(single);
            costumeBookSingleDic.GetOrAddList(single.group_id).Add(single);
        }
    }

    /// <summary>
    /// Parse replaces this list, so a caller that holds on to it keeps the old rows after a reload.
    /// </summary>
    public IReadOnlyList<CostumeBookSet> GetCostumeBookSetList() => costumeCombineBookSetScript;

    public IReadOnlyList<AICostumeBookSet> GetAiCostumeBookSetList() => aiCostumeCombineBookSetScript;

    /// <summary>
    /// Unlike the set list, this same dictionary is cleared and refilled by Parse.
    /// </summary>
    public IReadOnlyDictionary<int, List<CostumeBookSingle>> GetCostumeBookSingleDic() => costumeBookSingleDic;

    public CostumeBookSet? GetCostumeBookSetByGroupId(int group) => costumeBookSetDic.GetValueOrDefault(group);

    /// <summary>The set that a costume belongs to, looked up by hair first, then face, clothes and bag.</summary>
    public CostumeBookSet? GetCostumeBookSet(int costumeId) =>
        costumeCombineBookSetScript.Find(set => set.hair_id == costumeId)
        ?? costumeCombineBookSetScript.Find(set => set.face_id == costumeId)
        ?? costumeCombineBookSetScript.Find(set => set.clothes_id == costumeId)
        ?? costumeCombineBookSetScript.Find(set => set.bag_id == costumeId);

    /// <summary>The costumes that belong to no set, by their group in the book.</summary>
    public IReadOnlyDictionary<int, List<CostumeBookSingle>> GetCostumeBookSingleList(eCHAR_TYPE character) =>
        costumeCombineBookSingleDic.GetValueOrDefault(character) ?? [];

    /// <summary>The costume that a golfer wears on this part by default; 0 for none.</summary>
    public int GetDefaultCostumeIdx(eCHAR_TYPE character, FASHIONTYPE part) =>
        costumeDefaultCharacterScript.Find(row => row.character == character) is not { } costume ? 0 : part switch
        {
            FASHIONTYPE.FT_BODY => costume.clothes_id,
            FASHIONTYPE.FT_HAIR => costume.hair_id,
            FASHIONTYPE.FT_GLASS => costume.face_id,
            FASHIONTYPE.FT_BACK => costume.bag_id,
            _ => 0,
        };

    /// <summary>
    /// The offset from CLOTHES is carried over to FASHIONTYPE, so both enums must list the parts in
    /// the same order. CLOTHES has offset 0 and gives FT_BODY; the next item type gives FT_HAIR and
    /// so hair_id. Types outside the range give 0.
    /// </summary>
    public int GetDefaultCostumeIdx(eCHAR_TYPE character, ITEM_TYPE part) =>
        part is >= ITEM_TYPE.CLOTHES and <= ITEM_TYPE.BAG
            ? GetDefaultCostumeIdx(character, FASHIONTYPE.FT_BODY + (part - ITEM_TYPE.CLOTHES)) : 0;
}
