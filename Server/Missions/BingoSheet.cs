namespace Plumefrolic.Server;

/// <summary>A player's bingo card.</summary>
sealed class BingoSheet
{
    public int Card { get; set; } = 1;

    /// <summary>The number of spins on the current card.</summary>
    public int Spins { get; set; }

    /// <summary>The four squares opened by the last spin.</summary>
    public BINGO_MISSION_INFO[] Squares { get; set; } = [new(), new(), new(), new()];

    /// <summary>The lines that have been paid.</summary>
    public List<byte> Lines { get; set; } = [];

    public BINGO_MISSION_FULL_INFO Info => new()
    {
        bingoInfo = new BINGO_INFO { stageID = (byte)Card, rouletteRound = (byte)Spins }, bingoMissionInfo = Squares,
    };
}
