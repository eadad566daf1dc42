namespace Plumefrolic;

/// <summary>The default graphics options for a kind of device.</summary>
public sealed class GameOptionPresetData
{
    [ExcelKey("ID")] public string m_id = "";
    [ExcelKey("RESOLUTION")] public int m_resolution;
    [ExcelKey("FXAA")] public bool m_isFxaaEffect = true;
    [ExcelKey("FIELD")] public bool m_isFieldEffect;
    [ExcelKey("WATER")] public bool m_isWaterEffect = true;
    [ExcelKey("MAX_FRAME_RATE")] public bool m_isMaxFrameRate = true;
    [ExcelKey("GACHA_EFFECT")] public bool m_IsGachaEffect = true;
}
