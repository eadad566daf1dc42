namespace Plumefrolic;

/// <summary>A caddie: what it is like, what it can learn and what it costs.</summary>
public sealed class CCaddie
{
    [ExcelKey("CADDIE_ID")] public int serverCaddieType;
    [ExcelKey("ID")] public eCADDIE_TYPE type;

    /// <summary>The caddie whose movements the model uses; MAX for its own. The voice works the same way.</summary>
    [ExcelKey("ANI")] public eCADDIE_TYPE reftype = eCADDIE_TYPE.MAX;
    [ExcelKey("VOICE")] public eCADDIE_TYPE voicecaddie = eCADDIE_TYPE.MAX;
    [ExcelKey("ACTIVE")] public bool active;
    [ExcelKey("NAME")] public string name = "";
    [ExcelKey("DESC")] public string desc = "";
    [ExcelKey("SIMPLE_DESC")] public string simpleDesc = "";
    [ExcelKey("IMG")] public string imageStr = "";
    [ExcelKey("IMG_CARD")] public string cardimage = "";
    [ExcelKey("MAX_LV")] public int max_lv;
    [ExcelKey("MAX_RANK")] public int max_rank;
    [ExcelKey("STAT_1")] public eABILITY_TYPE stat_1;
    [ExcelKey("STAT_2")] public eABILITY_TYPE stat_2;
    [ExcelKey("STAT_RESET_IN_TYPE")] public eITEM_TYPE stat_reset_in_type;
    [ExcelKey("STAT_RESET_IN_NCOUNT")] public int stat_reset_in_ncount;
    [ExcelKey("SKILL_DEFAULT")] public long skill_default;
    [ExcelKey("SKILL_1")] public int skill_1;
    [ExcelKey("SKILL_2")] public int skill_2;
    [ExcelKey("SKILL_3")] public int skill_3;
    [ExcelKey("SKILL_1_LV")] public int skill_1_lv;
    [ExcelKey("SKILL_2_LV")] public int skill_2_lv;
    [ExcelKey("SKILL_3_LV")] public int skill_3_lv;
    [ExcelKey("SKILL_RESET_IN_TYPE")] public eITEM_TYPE skill_reset_in_type;
    [ExcelKey("SKILL_RESET_ID")] public int skill_reset_in_ItemID;
    [ExcelKey("SKILL_RESET_IN_NCOUNT")] public int skill_reset_in_ncount;
    [ExcelKey("PRICE_CASH")] public int priceCash;
    [ExcelKey("PRICE_CP")] public int priceCP;
    [ExcelKey("GET_DESC")] public string getDesc = "";
    [ExcelKey("MENU_TYPE")] public eMENU_MODE menuMode;
    [ExcelKey("POPUP_TYPE")] public ePOPUP_TYPE popupMode;
    [ExcelKey("REWARD_SWAPPING_TYPE")] public eITEM_TYPE caddieReplacementType;
    [ExcelKey("REWARD_SWAPPING_ID")] public int caddieReplacementID;
    [ExcelKey("REWARD_SWAPPING_COUNT")] public int caddieReplacementCount;
    [ExcelKey("DEFAULT_HEAD_IDX")] public int defaultCaddieHeadIdx;
    [ExcelKey("DEFAULT_HEAD_FASHION_ID")] public int defaultCaddieHeadMesh;
    [ExcelKey("DEFAULT_BODY_IDX")] public int defaultCaddieBodyIdx;
    [ExcelKey("DEFAULT_BODY_FASHION_ID")] public int defaultCaddieBodyMesh;

    /// <summary>The price for getting the caddie.</summary>
    public Price InvitationPrice => new(eITEM_TYPE.CASH, 0, priceCash);

    public bool IsHaveStat(eABILITY_TYPE stat) => stat_1 == stat || stat_2 == stat;

    /// <summary>The model that the caddie wears on a part by default. Every caddie has a satchel.</summary>
    public int GetDefaultMesh(eCADDIE_COSTUME part) => part switch
    {
        eCADDIE_COSTUME.HEAD => defaultCaddieHeadMesh,
        eCADDIE_COSTUME.BODY => defaultCaddieBodyMesh,
        _ => 1,
    };

    public AbilityData? GetDefaultSkillData() => Items.GetAbilityData(skill_default);

    /// <summary>The caddie's level that opens a skill slot, from 0.</summary>
    public int GetSkillNeedLevel(int slot) => slot switch
    {
        0 => skill_1_lv,
        1 => skill_2_lv,
        2 => skill_3_lv,
        _ => 1,
    };

    /// <summary>The number of the set of skills that a slot can contain.</summary>
    public int GetSkillSet(int slot) => slot switch
    {
        0 => skill_1,
        1 => skill_2,
        _ => skill_3,
    };

    public int GetSkillSlotCount() => skill_1_lv < 1 ? 0 : skill_2_lv < 1 ? 1 : skill_3_lv < 1 ? 2 : 3;
}
