namespace NetMessage;

/// <summary>The start-quest bingo stage and roulette round.</summary>
public class BINGO_INFO
{
    public byte stageID;
    public byte rouletteRound;
}
