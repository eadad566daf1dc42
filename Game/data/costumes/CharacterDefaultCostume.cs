namespace Plumefrolic;

/// <summary>What a golfer wears when nothing else is put on.</summary>
public sealed class CharacterDefaultCostume
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE character;
    [ExcelKey("HAIR_ID")] public int hair_id;
    [ExcelKey("CLOTHES_ID")] public int clothes_id;
    [ExcelKey("FACE_ID")] public int face_id;
    [ExcelKey("BAG_ID")] public int bag_id;
}
