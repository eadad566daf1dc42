namespace Plumefrolic;

/// <summary>A player's place in the season of the near-pin game.</summary>
public sealed class MinigameRankInfo
{
    public long vexaKey;

    /// <summary>Whether this is the player of this device. The list may be older than the login.</summary>
    public bool myPlayer => vexaKey == Login.playerID;

    public string teamName = "";

    /// <summary>In thousandths of a metre.</summary>
    public int bestScore;

    /// <summary>When the record was set.</summary>
    public DateTime rankingRegisterTime;

    public uint rank;

    /// <summary>Whose face stands for the team.</summary>
    public eCHAR_TYPE leader;
}
