using System.Globalization;

namespace Plumefrolic;

/// <summary>A shot skill: which golfers can use it, from which lies, and how it changes the shot.</summary>
public sealed class CSkill
{
    [ExcelKey("IDX")] public SKILL m_eSkill = SKILL.COUNT;
    [ExcelKey("TYPE")] public SKILLTYPE m_eSkillType;
    [ExcelKey("ACTIVE")] public bool m_bActive;
    [ExcelKey("CATEGORY")] public SKILLCATEGORY m_eSkillCategory;
    [ExcelKey("NAME"), TextKey] public string m_sSkillName = "";
    [ExcelKey("DESC"), TextKey] public string m_sSkillDescGuide = "";
    [ExcelKey("ICON_IMG")] public string m_skillIcon = "";

    /// <summary>Pairs such as "D01_10 ALL_20": the golfer, and the level at which it learns the skill.</summary>
    [ExcelKey("CHARACTER_LV")] public string m_sCharacterLv = "";

    /// <summary>The first and the last club, as "1W_SW".</summary>
    [ExcelKey("CLUB_ENABLE")] public string m_sClubEnable = "";
    [ExcelKey("TERRAIN_ENABLE")] public SKILLTERRAINTYPE m_eAvailableTerrainType;
    [ExcelKey("CAMERASET")] public IMPACTCAMERASET m_eSkillCameraSet = IMPACTCAMERASET.COUNT;
    [ExcelKey("BALLDROPCAMERA")] public int m_nBallDropCamera;

    /// <summary>In hundredths of a point.</summary>
    [ExcelKey("USESKILLPOINT")] public int m_nUseSkillPoint;

    [ExcelKey("WIND_FACTOR")] public float m_fWindEffect;
    [ExcelKey("DISTANCE_MIN")] public float m_fDistanceMin;
    [ExcelKey("DISTANCE_UNION")] public eUNION_TYPE m_eDistUnion = eUNION_TYPE.COUNT;
    [ExcelKey("DISTANCE_VALUE")] public float m_fDistValue;
    [ExcelKey("IMPACT_UNION")] public eUNION_TYPE m_eImpactUnion = eUNION_TYPE.COUNT;
    [ExcelKey("IMPACT_VALUE")] public float m_fImpactValue;
    [ExcelKey("CONTROL_UNION")] public eUNION_TYPE m_eControlUnion = eUNION_TYPE.COUNT;
    [ExcelKey("CONTROL_VALUE")] public float m_fControlValue;

    /// <summary>Degrees: 0 is top spin, 90 side spin.</summary>
    [ExcelKey("SHOOTSPIN_DIRECTION")] public float m_fSpinDirection;
    [ExcelKey("SHOOTSPIN_VALUE")] public float m_fSpinValue;
    [ExcelKey("SHOOTSPIN_UNION")] public eUNION_TYPE m_eSpinUnion = eUNION_TYPE.COUNT;
    [ExcelKey("SHOOTANGLE_UNION")] public eUNION_TYPE m_eAngleUnion = eUNION_TYPE.COUNT;
    [ExcelKey("SHOOTANGLE_VALUE")] public float m_fAngleValue;

    /// <summary>The factor for the spin at the first bounce, and for what remains after it.</summary>
    [ExcelKey("COLLISIONSPINB_VALUE")] public float m_fSpinBeforeCollisionValue;
    [ExcelKey("COLLISIONSPINB_UNION")] public eUNION_TYPE m_eSpinBeforeCollisionUnion = eUNION_TYPE.COUNT;
    [ExcelKey("COLLISIONSPINA_VALUE")] public float m_fSpinAfterCollisionValue;
    [ExcelKey("COLLISIONSPINA_UNION")] public eUNION_TYPE m_eSpinAfterCollisionUnion = eUNION_TYPE.COUNT;

    /// <summary>Percent by which the gauge slows down.</summary>
    [ExcelKey("BARSPEED_RATE")] public int m_nBarSpeedRate;
    [ExcelKey("PERFECTSHOTZONE")] public float m_fPerfectShotZone;

    /// <summary>In rpm, computed from direction and value.</summary>
    public float m_fSSpinValue;
    public float m_fTSpinValue;
    public eCLUB_TYPE m_eAvailableFirstClub;
    public eCLUB_TYPE m_eAvailableLastClub;
    public int m_nSkillOrder;

    readonly Dictionary<eCHAR_TYPE, int> m_sReqLevelDictionary = [];

    public string Description => CTextData.GetText(m_sSkillDescGuide);

    /// <summary>The level at which a golfer learns the skill; -1 if it never does.</summary>
    public int GetReqLevel(eCHAR_TYPE type) =>
        m_sReqLevelDictionary.TryGetValue(type, out int level) || m_sReqLevelDictionary.TryGetValue(eCHAR_TYPE.ALL, out level) ? level : -1;

    /// <exception cref="FormatException">A level isn't a number.</exception>
    internal void ParseTextColumns(int order)
    {
        m_nSkillOrder = order;
        (float sin, float cos) = MathF.SinCos(m_fSpinDirection * CConst.D2R);
        (m_fSSpinValue, m_fTSpinValue) = (MathF.Truncate(m_fSpinValue * sin), MathF.Truncate(m_fSpinValue * cos));
        if (m_sClubEnable.Split('_') is [var first, var last])
            (m_eAvailableFirstClub, m_eAvailableLastClub) = (ParseClub(first), ParseClub(last));
        foreach (string entry in m_sCharacterLv.Split(' '))
        {
            if (entry.Split('_') is not [var name, var level]) break;
            eCHAR_TYPE type = EnumNames.GetMembers(typeof(eCHAR_TYPE)).TryGetValue(name, out object? member) ? (eCHAR_TYPE)member
                : eCHAR_TYPE.ALL;
            if (!m_sReqLevelDictionary.TryAdd(type, int.Parse(level, CultureInfo.InvariantCulture))) break;
        }
    }

    static eCLUB_TYPE ParseClub(string name) =>
        EnumNames.GetMembers(typeof(eCLUB_TYPE)).TryGetValue("CT_" + name, out object? member) ? (eCLUB_TYPE)member : eCLUB_TYPE.CT_MAX;
}
