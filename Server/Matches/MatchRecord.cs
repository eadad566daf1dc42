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
        Holes += RoundPay.Played(sheet).Count();
        Score += RoundPay.TotalScore(sheet);
        Shots += sheet.niceShotCnt + sheet.perfectShotCnt;
        Perfect += sheet.perfectShotCnt;
        Fairways += sheet.fairwayCnt;
        Greens += sheet.greenCnt;
    }
}
