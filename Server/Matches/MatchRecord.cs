namespace Plumefrolic.Server;

/// <summary>A season's matches of one player, summed up in the words of the web.</summary>
sealed class MatchRecord
{
    /// <summary>When the season ended, or now.</summary>
    public int Points { get; set; }

    public int Holes { get; set; }
    public int Rounds { get; set; }
    public int Wins { get; set; }
    public int Score { get; set; }
    public int Shots { get; set; }
    public int Perfect { get; set; }
    public int Fairways { get; set; }
    public int Greens { get; set; }

    public void Add(SCOREINFO sheet, bool won)
    {
        Rounds++;
        if (won) Wins++;
        int holes = RoundPay.Played(sheet).Count();
        Holes += holes;
        Score += RoundPay.TotalScore(sheet);
        Shots += sheet.totalShotCnt;
        Perfect += sheet.perfectShotCnt;
        Fairways += Math.Min(sheet.fairwayCnt, holes); // the sheet counts balls: on a long hole two may find the fairway
        Greens += Math.Min(sheet.greenCnt, holes);
    }
}
