namespace Plumefrolic;

/// <summary>A computer-controlled golfer in a round of the story. The strokes aren't shown, but the scores count for a side.</summary>
public sealed class StoryGolfer
{
    /// <summary>The act's AI_LINK.</summary>
    [ExcelKey("GROUP")] public uint m_group;
    [ExcelKey("GOLFER")] public eCHAR_TYPE m_golfer;
    [ExcelKey("TEAM")] public NetAIPlayer.NPC_TEAM_TYPE m_team;

    /// <summary>The probabilities of playing a hole one stroke better or worse than planned.</summary>
    [ExcelKey("GOOD")] public float m_good;
    [ExcelKey("BAD")] public float m_bad;

    // Indexed by the hole's number on its course: strokes relative to par, and bird points

    [ExcelKey("SCORE")] public sbyte[] m_scores = [];
    [ExcelKey("POINT")] public ushort[] m_points = [];
}
