namespace Q4;

/// <summary>A costume on a reel of the costume slot machine.</summary>
public sealed class CostumeSlotMachineRewardData
{
    [ExcelKey("GROUP")] public int groupId;
    [ExcelKey("COSTUME_ID")] public int costumeId;
}
