namespace NetMessage;

/// <summary>The player's state in the near-pin mini-game of the current period.</summary>
public class MINI_GAME_INFO
{
    public int periodKey;
    public byte ruleId;
    public int freePlayedCount; // free plays used
    public int payPlayedCount; // paid plays used
    public int bestScore;
    public DBTIMESTAMP lastFreePlayDate = new();
}
