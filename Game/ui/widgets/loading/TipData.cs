namespace Q4;

/// <summary>A tip, and the conditions under which it is shown.</summary>
public sealed class TipData
{
    public static readonly TipData NULL = new();

    [ExcelKey("id")] public int id;
    [ExcelKey("levelMin")] public int levelMin;
    [ExcelKey("levelMax")] public int levelMax;
    [ExcelKey("contents")] public eLOADING_CONTENTS contents;
    [ExcelKey("leader_char")] public eCHAR_TYPE leader_char;
    [ExcelKey("prefab_id")] public int prefab_id;
    [ExcelKey("tipTextKey")] public string tipTextKey = "";

    /// <param name="isModeLoading">Returns whether the round that is being loaded is of a kind.</param>
    public bool IsSuitable(LOADING_STATE state, int level, eCHAR_TYPE leader, Func<eLOADING_CONTENTS, bool> isModeLoading) =>
        level >= levelMin && level <= levelMax
        && (leader_char == eCHAR_TYPE.ALL || leader == eCHAR_TYPE.NONE || leader_char == leader)
        && contents switch
        {
            eLOADING_CONTENTS.ALL => true,
            eLOADING_CONTENTS.LOBBY => state != LOADING_STATE.ENTER_INGAME,
            _ => state == LOADING_STATE.ENTER_INGAME && isModeLoading(contents),
        };
}
