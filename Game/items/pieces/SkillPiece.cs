namespace Q4;

/// <summary>What gear falls into when it is taken apart.</summary>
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

    /// <summary>0 for a rank that gives none.</summary>
    public int GetGearToSkillPieceCount(int itemRank) => gearToSkillPieceDic.GetValueOrDefault((byte)itemRank);
}
