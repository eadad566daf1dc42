namespace Q4;

/// <summary>A costume that a wheel can stop at.</summary>
public sealed class CostumeSlotMachineRewardData
{
    [ExcelKey("GROUP")] public int groupId;
    [ExcelKey("COSTUME_ID")] public int costumeId;
}
