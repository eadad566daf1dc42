namespace Plumefrolic;

/// <summary>The rule for how points fill boxes, and how many boxes can wait.</summary>
public sealed class TeamActivityPoint
{
    [ExcelKey("CHARGE_MAX")] public int m_chargeMax;
    [ExcelKey("POINT_NAME")] public string m_tpName = "";
    [ExcelKey("POINT_DESC")] public string m_tpDescription = "";
    [ExcelKey("BOX_MAX")] public int m_maxBoxCount;
}
