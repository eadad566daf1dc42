namespace Q4;

/// <summary>A golfer's costume slot machine: the costumes on each reel, and the price of a draw.</summary>
public sealed class CostumeSlotMachineData
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE charType;
    [ExcelKey("ID")] public int slotMachineId;
    [ExcelKey("HAIR_GROUP")] public int hairGroupId;
    [ExcelKey("CLOTHES_GROUP")] public int clothesGroupId;
    [ExcelKey("FACE_GROUP")] public int faceGroupId;
    [ExcelKey("BAG_GROUP")] public int bagGroupId;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("TICKET_ID")] public int ticketId;
    [ExcelKey("TICKET_NCOUND")] public int ticketCount;
}
