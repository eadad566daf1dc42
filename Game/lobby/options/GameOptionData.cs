namespace Plumefrolic;

/// <summary>Which preset a device takes, by the name that it gives itself.</summary>
public sealed class GameOptionData
{
    [ExcelKey("ID")] public string m_id = "";
    [ExcelKey("PRESET")] public string m_preset = "";
}
