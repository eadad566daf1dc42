namespace Plumefrolic;

/// <summary>What a number of members who play together raises, and to what.</summary>
public sealed class ClanWarGameBuffTable
{
    [ExcelKey("MIN")] public int m_Min;
    [ExcelKey("MAX")] public int m_MAX;
    [ExcelKey("BUFF_TYPE")] public eBuffType m_BuffType;
    [ExcelKey("BUFF_VALUE")] public float m_BuffValue;
}
