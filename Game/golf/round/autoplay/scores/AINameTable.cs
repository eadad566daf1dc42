namespace Plumefrolic;

/// <summary>A possible name for a golfer without a player.</summary>
public sealed class AINameTable
{
    [ExcelKey("NAME")] public string m_name = "";
}
