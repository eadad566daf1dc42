namespace Plumefrolic;

/// <summary>Points fill boxes, of which so many can wait.</summary>
public sealed class TeamActivityPoint
{
    [ExcelKey("CHARGE_MAX")] public int m_chargeMax;
    [ExcelKey("POINT_NAME")] public string m_tpName = "";
    [ExcelKey("POINT_DESC")] public string m_tpDescription = "";
    [ExcelKey("BOX_MAX")] public int m_maxBoxCount;
}
