namespace Q4;

/// <summary>
/// The pieces that gear is taken apart into. They are the gear pieces of the bag; these tables only list them for a separate window.
/// </summary>
public sealed class SkillPiece : Singleton<SkillPiece>
{
    readonly Dictionary<byte, ushort> gearToSkillPieceDic = [];
    List<SkillPieceData> skillPieceList = [];

    protected override void OnInstance()
    {
        foreach (GearToSkillPieceData row in BinaryParser.StartLoadData<GearToSkillPieceData>("GEAR_SKILLPIECE_data"))
            gearToSkillPieceDic.TryAdd(row.itemRank, row.itemToSkillPieceCnt);
        skillPieceList = BinaryParser.StartLoadData<SkillPieceData>("SKILLPIECE_data");
    }

    public IReadOnlyList<SkillPieceData> GetAllSkillPiece() => skillPieceList;

    /// <summary>The ranks of gear that give a kind of piece, and the number of pieces from each.</summary>
    public IEnumerable<KeyValuePair<byte, ushort>> GetSources(SkillPieceData piece) => gearToSkillPieceDic.Where(row =>
        Items.GetGearDestroyData(ITEM_TYPE.WOOD, row.Key, 0)?.GetGearPieceTotalCount((int)piece.Item.rank) > 0);
}
