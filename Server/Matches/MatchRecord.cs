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

    /// <summary>Holes on which the first stroke has found the fairway, and those whose green was reached with two putts to spare.</summary>
    public int Fairways { get; set; }
    public int Greens { get; set; }

    public void Add(SINGLE_GAME_RESULT_PACKET_PARAMS match, bool won)
    {
        Rounds++;
        if (won) Wins++;
        SCOREINFO sheet = match.singleGameResult.scoreInfo;
        int holes = RoundPay.Played(sheet).Count();
        Holes += holes;
        Score += RoundPay.TotalScore(sheet);
        Shots += sheet.totalShotCnt;
        Perfect += sheet.perfectShotCnt;
        if (match.courseRecord is not [var course, ..]) return;
        Fairways += Math.Min(course.fairwayCnt, holes); // it also knows holes that weren't played out
        Greens += Math.Min(course.paronCnt, holes);
    }
}
