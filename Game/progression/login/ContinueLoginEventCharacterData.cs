namespace Q4;

/// <summary>What a golfer wears while it counts the player's days.</summary>
public sealed class ContinueLoginEventCharacterData
{
    [ExcelKey("ID")] public ushort manageIndex;
    [ExcelKey("CHAR_TYPE")] public eCHAR_TYPE charType;
    [ExcelKey("SET_NAME")] public string eventName = "";
    [ExcelKey("HAIR_ID")] public int hairCostumeID;
    [ExcelKey("CLOTHES_ID")] public int clothsCostumeID;
    [ExcelKey("FACE_ID")] public int faceCostumeID;
    [ExcelKey("BAG_ID")] public int bagCostumeID;
}
