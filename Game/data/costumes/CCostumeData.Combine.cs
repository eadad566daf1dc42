/*
 * Loads the tables for combining and upgrading costumes, answers lookups on them, and keeps the
 * player's costume pieces. Parse calls ParseCombine, and until then the table lookups find
 * nothing. A caller picks a rule with GetNormalCostumeCombineRule or
 * GetCurrentCostumeCombineEvent, reads the worth of each costume from GetCombinePoint, and passes
 * a total to GetCostumeGradeInfo for the chances. Piece messages from the server all end in
 * SetPiece, whose list is separate from the tables and so outlives a reload.
 */
namespace Plumefrolic;

/// <content>
/// Combining several costumes into one, and upgrading one. The server draws the result; this class knows the possible ones.
/// </content>
public sealed partial class CCostumeData
{
    List<CostumeCombineGrade> costumeCombineGradeScript = [];
    List<CostumeCombinePoint> costumeCombinePointScript = [];
    List<CostumeCombineRule> costumeCombineRuleScript = [];
    /// <summary>
    /// Filled by Parse itself, not by ParseCombine.
    /// </summary>
    List<CostumeUpgradeTable> costumeUpgradeScript = [];
    readonly Dictionary<int, List<CostumeCombinePopupTable>> costumeCombinePopupScript = [];
    /// <summary>
    /// SetPiece keeps one entry for each unique id and drops an entry when its count reaches 0.
    /// </summary>
    readonly List<COSTUME_PIECE> costumePieceItemList = [];

    void ParseCombine()
    {
        costumeCombineGradeScript = BinaryParser.StartLoadData<CostumeCombineGrade>("COSTUME_COMBINE_GRADE_TABLE_data");
        costumeCombinePointScript = BinaryParser.StartLoadData<CostumeCombinePoint>("COSTUME_COMBINE_POINT_TABLE_data");
        costumeCombineRuleScript = BinaryParser.StartLoadData<CostumeCombineRule>("COSTUME_COMBINE_RULE_TABLE_data");
        foreach (CostumeCombineRule rule in costumeCombineRuleScript)
        {
            // An empty day leaves the date at its default, the year 1, so the text has to be
            // checked before the date is used.
            if (rule.startDay != "") rule.startDateTime = TimeManager.SetTime(rule.startDay);
            if (rule.endDay != "") rule.endDateTime = TimeManager.SetTime(rule.endDay);
        }
        // The dictionary is reused, so without this a second Parse would list each row twice.
        costumeCombinePopupScript.Clear();
        foreach (CostumeCombinePopupTable row in BinaryParser.StartLoadData<CostumeCombinePopupTable>("COSTUME_COMBINE_POPUP_TABLE_data"))
            costumeCombinePopupScript.GetOrAddList(row.season_id).Add(row);
    }

    /// <summary>The sets that a combining season offers.</summary>
    public IReadOnlyList<CostumeCombinePopupTable>? GetCostumeCombineEventItemInfo(int season) =>
        costumeCombinePopupScript.GetValueOrDefault(season);

    /// <summary>
    /// Dates aren't checked here, so a normal rule is returned even if it has a start or end day.
    /// </summary>
    public CostumeCombineRule? GetNormalCostumeCombineRule() =>
        costumeCombineRuleScript.Find(rule => rule.combine_type == COMBINE_TYPE.NORMAL);

    /// <summary>The first event that is running now.</summary>
    public CostumeCombineRule? GetCurrentCostumeCombineEvent()
    {
        DateTime now = ServerClock.GetCurrentTime();
        // Both days must be filled in: an empty start day would otherwise count as long past. The
        // bounds are exclusive, and if events overlap, the earlier row in the table wins.
        return costumeCombineRuleScript.Find(rule => rule.combine_type == COMBINE_TYPE.EVENT && rule.startDay != "" && rule.endDay != ""
            && rule.startDateTime < now && now < rule.endDateTime);
    }

    /// <summary>
    /// A combination without a row is worth 0 points.
    /// </summary>
    public float GetCombinePoint(byte season, byte rank, eCOSTUME_TYPE type) =>
        costumeCombinePointScript.Find(row => row.season_id == season && row.rank == rank && row.costume_type == type)?.point ?? 0f;

    /// <summary>The highest grade that the points reach. The first row of the table never counts.</summary>
    public CostumeCombineGrade? GetCostumeGradeInfo(byte season, float points)
    {
        // Scanning backwards finds the highest grade only if a season's rows are sorted by rising
        // points. With rows of one season at 0, 10 and 20 points, 15 points give the row at 10,
        // while 5 points give null because index 0 is skipped.
        for (int i = costumeCombineGradeScript.Count - 1; i > 0; i--)
            if (costumeCombineGradeScript[i].season_id == season && costumeCombineGradeScript[i].point <= points)
                return costumeCombineGradeScript[i];
        return null;
    }

    /// <summary>
    /// A missing row in the upgrade table is what marks a type and rank as not upgradable.
    /// </summary>
    public bool CanUpgrade(eCOSTUME_TYPE type, byte rank) => GetUpgradeRateData(type, rank) is not null;

    public CostumeUpgradeTable? GetUpgradeRateData(eCOSTUME_TYPE type, int rank) =>
        costumeUpgradeScript.Find(row => row.itemType == type && row.rank == rank);

    /// <summary>One costume of a stack was upgraded. If the upgrade failed, only the price is lost and there is no result.</summary>
    public void SetServerCostumeUpgrade(sGAME_ANS_COSTUME_UPGRADE answer)
    {
        Inventory.SetServerCostumeCount(answer.materialCostume.itemUniqueId, answer.materialCostume.itemCount);
        Inventory.AddServerCostume(answer.resultCostume);
        Items.SetServerPaymentInfo(answer.payment);
    }

    /// <summary>The pieces are also stored in the player's bag.</summary>
    public void SetServerCostumePieceInfo(IEnumerable<COSTUME_PIECE> pieces)
    {
        // Nothing is cleared first, so pieces that the message leaves out keep their count.
        foreach (COSTUME_PIECE piece in pieces)
        {
            SetPiece(piece.itemUniqueId, piece.itemId, piece.itemRank, piece.itemCnt);
            Inventory.SetServerCostumePieceInfo(piece, isNew: false, isAdd: false);
        }
    }

    /// <summary>Updates how many pieces are left.</summary>
    public void SetServerCostumePieceItemList(ITEM_INFO piece) =>
        SetPiece(piece.itemUniqueId, piece.itemId, (eITEM_RANK)piece.itemRank, piece.itemCount);

    /// <summary>Adds pieces that were won.</summary>
    public void AddServerCostumePieceItemList(ITEM_INFO piece) => SetPiece(piece.itemUniqueId, piece.itemId, (eITEM_RANK)piece.itemRank,
        piece.itemCount + (GetCostumePieceItem(piece.itemUniqueId)?.itemCnt ?? 0));

    /// <summary>
    /// Takes the new total, not a difference: with 3 pieces held and 2 won,
    /// AddServerCostumePieceItemList passes 5. For a known unique id only the count changes; the id
    /// and rank stay as first stored.
    /// </summary>
    void SetPiece(long uniqueId, int id, eITEM_RANK rank, int count)
    {
        if (count == 0) costumePieceItemList.RemoveAll(piece => piece.itemUniqueId == uniqueId);
        else if (GetCostumePieceItem(uniqueId) is { } existingPiece) existingPiece.itemCnt = count;
        else costumePieceItemList.Add(new COSTUME_PIECE { itemUniqueId = uniqueId, itemId = id, itemRank = rank, itemCnt = count });
    }

    public COSTUME_PIECE? GetCostumePieceItem(long uniqueId) => costumePieceItemList.Find(piece => piece.itemUniqueId == uniqueId);
}
