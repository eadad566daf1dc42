namespace Plumefrolic;

/// <summary>A name that a golfer without a player may bear.</summary>
public sealed class AINameTable
{
    [ExcelKey("NAME")] public string m_name = "";
}
