namespace Plumefrolic;

/// <summary>The bonus for a number of members who play together.</summary>
public sealed class ClanWarGameBuffTable
{
    [ExcelKey("MIN")] public int m_Min;
    [ExcelKey("MAX")] public int m_MAX;
    [ExcelKey("BUFF_TYPE")] public eBuffType m_BuffType;
    [ExcelKey("BUFF_VALUE")] public float m_BuffValue;
}
