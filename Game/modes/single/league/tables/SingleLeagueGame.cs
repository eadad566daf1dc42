namespace Plumefrolic;

/// <summary>A round of the league's season or of its finals.</summary>
public sealed class SingleLeagueGame
{
    /// <summary>The number shared by all rounds of a season or of its finals.</summary>
    [ExcelKey("GAME_GROUP")] public uint game_gruop;

    /// <summary>The round's number in its group, from 1.</summary>
    [ExcelKey("INDEX")] public ushort game_index;

    /// <summary>The round's number among those of the same type in the group, from 1.</summary>
    [ExcelKey("GAME_ORDER_INDEX")] public ushort game_order_index;

    [ExcelKey("SEASON_TYPE")] public eSINGLE_SEASON_TYPE season_type;
    [ExcelKey("GAME_TYPE")] public eSINGLE_GAME_TYPE game_type;
    [ExcelKey("GAME_RULE")] public eGAME_RULE game_rule;
    [ExcelKey("GAME_NAME")][TextKey] public string game_name = "";
    [ExcelKey("GAME_IMG_ICON")] public string game_img_icon = "";

    /// <summary>The player's opponent in a match of the regular season.</summary>
    [ExcelKey("PVP_MEMBER_INDEX")] public ushort pvp_member_index;

    /// <summary>How many rivals play in the player's group.</summary>
    [ExcelKey("PLAY_MEMBER_COUNT")] public ushort play_member_count;

    [ExcelKey("STAGE_1")] public uint stage_1;
    [ExcelKey("STAGE_2")] public uint stage_2;
    [ExcelKey("STAGE_3")] public uint stage_3;
    [ExcelKey("NEED_CHARACTER_MIN")] public ushort need_character_min;
    [ExcelKey("NEED_CHARACTER_MAX")] public ushort need_character_max;
    [ExcelKey("SINGLE_GEAR_USE")] public bool league_gear_use;
    [ExcelKey("SINGLE_ITEM_USE")] public bool league_item_use;

    /// <summary>The last place that plays on after a round of the finals.</summary>
    [ExcelKey("CUT_OFF")] public ushort cut_off;

    [ExcelKey("GAME_REWARD")] public uint game_reward;

    /// <summary>The list of points for places; 0 for none.</summary>
    [ExcelKey("RANK_POINT")] public uint rank_point;

    [ExcelKey("ROUND_REWARD")] public uint round_reward;
    [ExcelKey("SPEND_LIMIT")] public byte spend_limit;
    [ExcelKey("FREE_PLAY")] public ushort free_play;
    [ExcelKey("CHARGE_PLAY")] public ushort charge_play;
    [ExcelKey("CHARGE_TYPE")] public eITEM_TYPE charge_type;

    /// <summary>The first paid try has its own price.</summary>
    [ExcelKey("CHARGE_COUNT_1")] public uint charge_count_1;
    [ExcelKey("CHARGE_COUNT_2")] public uint charge_count_2;

    /// <summary>The kind of reward that an event round increases, and the factor.</summary>
    [ExcelKey("NOTICE_TYPE")] public eSINGLE_EVENT_TYPE notice_type;
    [ExcelKey("NOTICE_VALUE")] public int notice_value;

    public int MaxTries => free_play + charge_play;

    public bool IsMatchPlay => game_rule == eGAME_RULE.MATCH;

    public bool IsStrokePlay => game_rule is eGAME_RULE.SINGLE_STROKE or eGAME_RULE.STROKE_TAG_HOLE;

    /// <summary>What the next try costs.</summary>
    /// <param name="count">How many have been paid for; less than 0 while there are free ones left.</param>
    public uint GetChargeCount(int count) => count < 0 ? 0 : count == 0 ? charge_count_1 : charge_count_2;

    /// <summary>Where it is played this season.</summary>
    /// <param name="seed">The season's draw, from 1 to 3.</param>
    public uint GetStageIndex(uint seed) => seed switch { 1 => stage_1, 2 => stage_2, _ => stage_3 };
}
