namespace Q4;

/// <summary>A treat, and what it is good for.</summary>
public sealed class PICBuffData : AbilityData
{
    [ExcelKey("ID")] public int m_itemID;
}
