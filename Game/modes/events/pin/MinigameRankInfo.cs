namespace Plumefrolic;

/// <summary>A player's place in the season of the near-pin game.</summary>
public sealed class MinigameRankInfo
{
    public long vexaKey;
    public string teamName = "";

    /// <summary>In thousandths of a metre.</summary>
    public int bestScore;

    /// <summary>When that was.</summary>
    public DateTime rankingRegisterTime;

    public uint rank;
    public bool myPlayer;

    /// <summary>Whose face stands for the team.</summary>
    public eCHAR_TYPE leader;
}
