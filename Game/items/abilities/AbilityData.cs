namespace Q4;

/// <summary>A bonus that gear, skills, costumes or caddies give.</summary>
public class AbilityData
{
    [ExcelKey("ABILITY_ID")] public long idx;
    [ExcelKey("CON_CATEGORY")] public eABILITY_CONDITION condition;
    [ExcelKey("EFF_CATEGORY")] public eABILITY_EFFECT effect;
    [ExcelKey("RANGE_CATEGORY")] public eABILITY_RANGE range;
    [ExcelKey("LV")] public int lv;
    [ExcelKey("VALUE")] public float value;
    [ExcelKey("EFF_CATEGORY_2")] public eABILITY_EFFECT effect2;
    [ExcelKey("STAT_VALUE")] public float statValue;
    [ExcelKey("MAX_LEVEL")] public int maxlevel;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("IMG_ICON")] public string img_icon = "";
    [ExcelKey("STAT_WRITE")] public eShowStatType stat_write;
    [ExcelKey("INGAME_NOTICE")] public bool ingame_notice;
    [ExcelKey("TARGET_ID")] public string target_id = "";

    /// <summary>What all levels of the same ability have in common.</summary>
    public long m_nGroup;
    public ABILITY_SOURCE m_eSource = ABILITY_SOURCE.MAX;

    /// <summary>Prepares the row once, when it is registered.</summary>
    internal void Init(ABILITY_SOURCE source)
    {
        m_eSource = source;
        m_nGroup = idx / 10000 * 100 + idx % 100;
    }
}
