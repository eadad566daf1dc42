namespace Plumefrolic;

/// <summary>The graphics preset for a device, by the device's name.</summary>
public sealed class GameOptionData
{
    [ExcelKey("ID")] public string m_id = "";
    [ExcelKey("PRESET")] public string m_preset = "";
}
