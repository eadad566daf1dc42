namespace Plumefrolic;

/// <summary>The reward for a place in the season's finals.</summary>
public sealed class TeamMatchPostReward
{
    [ExcelKey("POST_RESULT")] public eTEAMMATCH_POST_RESULT result;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE[] type = [];
    [ExcelKey("REWARD_COUNT")] public int[] count = [];
}
