namespace Q4.GAME;

/// <summary>A computer opponent in a saved round.</summary>
public sealed class SavedOpponent
{
    public JOIN_INFO info = new();
    public NetAIPlayer.NPC_TEAM_TYPE team;
    public RoundingRecord round = new();

    /// <summary>The number of the recording that it plays; -1 for none.</summary>
    public int recording = -1;

    public static SavedOpponent Of(NetAIPlayer player)
    {
        var saved = new SavedOpponent
        {
            team = player.m_eTeamType, recording = player.ReplayDataIndex,
            round = CUtil.DeepCopy(player.mRoundingRecords)
        };
        player.CopyTo(saved.info);
        saved.info.teamName.Put(player.Name);
        return saved;
    }
}
