namespace Q4;

/// <summary>
/// A bonus from gear, skills, costumes or caddies. Its condition and effect are names made of words, such as "TSHOT_EDGE_FAIRWAY". They are
/// parsed once when the row is registered, not during a round.
/// </summary>
public partial class AbilityData
{
    [ExcelKey("ABILITY_ID")] public long idx;
    [ExcelKey("CON_CATEGORY")] public eABILITY_CONDITION condition;
    [ExcelKey("EFF_CATEGORY")] public eABILITY_EFFECT effect;
    [ExcelKey("RANGE_CATEGORY")] public eABILITY_RANGE range;
    [ExcelKey("LV")] public int lv;
    [ExcelKey("VALUE")] public float value;

    /// <summary>The stat that <see cref="statValue"/> is added to.</summary>
    [ExcelKey("EFF_CATEGORY_2")] public eABILITY_EFFECT effect2;
    [ExcelKey("STAT_VALUE")] public float statValue;
    [ExcelKey("MAX_LEVEL")] public int maxlevel;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("IMG_ICON")] public string img_icon = "";
    [ExcelKey("STAT_WRITE")] public eShowStatType stat_write;
    [ExcelKey("INGAME_NOTICE")] public bool ingame_notice;
    [ExcelKey("TARGET_ID")] public string target_id = "";

    /// <summary>The number shared by all levels of the same ability.</summary>
    public long m_nGroup;
    public ABILITY_SOURCE m_eSource = ABILITY_SOURCE.MAX;

    // Where and when it works. The last member of each enumeration, or 0, stands for anywhere and always.
    public SETITEM_GAMEMODE m_eMode;
    public int m_nPar;
    public eCLUB_GROUP m_eClubGroup = eCLUB_GROUP.CG_COUNT;
    public COURSE m_eCourse = COURSE.MAX;
    public eCHAR_TYPE m_eCharType = eCHAR_TYPE.NONE;
    public readonly List<eTERRAIN_TYPE> m_eTerrainTypeList = [];
    public readonly List<SKILL> m_eSkillList = [];
    public eSPEND_TYPE m_eSpendItem = eSPEND_TYPE.MAX;
    public eIMPACT_ZONE m_eImpactZone = eIMPACT_ZONE.MAX;
    public int m_nSpecialSkillCount;
    public readonly List<eABILITY_CONDITION> m_eConditionList = [];

    // What it does
    public readonly List<eABILITY_EFFECT> m_eEffectList = [];
    public eABILITY_RANGE m_eRange = eABILITY_RANGE.INDIVIDUAL;
    public eABILITY_TYPE m_eStatType;

    /// <summary>The skill that is given, used or made likelier.</summary>
    public SKILL m_eGetSkill;
    public eSPEND_TYPE m_eFreeSpendItem = eSPEND_TYPE.MAX;
    public eSHOT_COMPENSATION m_eBirdPointType = eSHOT_COMPENSATION.TYPE_MAX;

    /// <summary>The zone to which the ability may raise a shot.</summary>
    public eIMPACT_ZONE m_eCrushImpactZone = eIMPACT_ZONE.MAX;

    /// <summary>Whether the ability has ended. Worn items help for the whole round.</summary>
    public virtual bool HasEnded => false;

    public bool IsHoleInvokeAbility { get; private set; }

    public bool IsShotInvokeAbility { get; private set; }

    public bool IsImpactInvokeAbility { get; private set; }

    public bool IsStatInvokeAbility => this is PowerGapAbilityData;

    /// <summary>Whether it only affects stats.</summary>
    public bool IsStatAbility { get; private set; } = true;

    public bool IsNormalSkillGetAbility { get; private set; }

    public bool IsSpecialSkillGetAbility { get; private set; }

    public bool IsSpecialSkillUseAbility { get; private set; }

    public bool IsSpecialSkillRateAbility { get; private set; }

    /// <summary>The skill of a golfer that it makes stronger.</summary>
    public (eCHAR_TYPE Golfer, int Main, int Sub)? CharacterSkillUp { get; private set; }

    /// <summary>Prepares the row once, when it is registered.</summary>
    internal void Init(ABILITY_SOURCE source)
    {
        m_eSource = source;
        m_nGroup = idx / 10000 * 100 + idx % 100;
        foreach (string word in SplitWords(condition)) ReadCondition(word);
        if (IsSkillAbility()) IsHoleInvokeAbility = IsShotInvokeAbility = false;
        foreach (string word in SplitWords(effect)) ReadEffect(word);
        m_eStatType = XMLUtil.StringToEnum($"{effect2}", eABILITY_TYPE.MAX);
    }

    static string[] SplitWords<T>(T category) where T : struct, Enum => $"{category}".Split('_');

    /// <summary>What it adds to a stat, as "+8 Impact".</summary>
    public string GetGainStr() => $"+{value:0.#} {CTextData.GetText($"STAT_{effect2}")}";
}
