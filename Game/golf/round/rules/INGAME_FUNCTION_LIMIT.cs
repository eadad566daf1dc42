namespace Plumefrolic;

/// <summary>What a rule can forbid in a round.</summary>
public enum INGAME_FUNCTION_LIMIT
{
    TAG_CHANGE,
    SHOT_PREVIEW,
    PUTTING_GUIDE,
    USE_ITEM,
    SKILL,
    MAX,
}
