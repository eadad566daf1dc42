namespace Plumefrolic;

/// <summary>The steps for the maximum number of friends, with their prices.</summary>
public sealed class FriendMaxData
{
    /// <summary>Stands for no step.</summary>
    public static readonly FriendMaxData NULL = new();

    [ExcelKey("id")] public ushort id;
    [ExcelKey("friendMax")] public ushort friendMax;

    [ExcelKey("needType")] public eITEM_TYPE needType;
    [ExcelKey("needTableIndex")] public int needTableIndex;
    [ExcelKey("needAmount")] public int needAmount;

    /// <summary>How many more the next step allows; 0 for the last one.</summary>
    public int friendAdd { get; private set; }

    public bool IsLastMax() => friendAdd == 0;

    public void SetFriendAdd(int nextMax) => friendAdd = nextMax - friendMax;
}
