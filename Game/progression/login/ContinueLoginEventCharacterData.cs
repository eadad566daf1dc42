namespace Q4;

/// <summary>The outfit of a golfer who counts the player's login days.</summary>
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
