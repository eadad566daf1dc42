namespace Plumefrolic;

/// <summary>The rules for all games between clans.</summary>
public sealed class ClanWarControlTable
{
    /// <summary>How often a player can play one stage.</summary>
    [ExcelKey("STAGE_PLAY_LIMITE")] public int m_StagePlayLimite;

    /// <summary>Seconds that a player has for each stroke of a hole's par.</summary>
    [ExcelKey("SHOT_TIME")] public float m_shotTime;
}
