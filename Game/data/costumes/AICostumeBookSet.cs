/*
 * Carries one table row that pairs a golfer with ids for hair, clothes, face and bag.
 */
namespace Plumefrolic;

/// <summary>Clothes that computer-controlled golfers may wear.</summary>
public sealed class AICostumeBookSet
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE character;
    [ExcelKey("HAIR_ID")] public int hair_id;
    [ExcelKey("CLOTHES_ID")] public int clothes_id;
    [ExcelKey("FACE_ID")] public int face_id;
    [ExcelKey("BAG_ID")] public int bag_id;
}
