namespace Plumefrolic.Server;

/// <summary>A player's statistics in a season of matches, with the field names of the web page.</summary>
sealed class MatchRecord
{
    /// <summary>The points at the end of the season, or the current ones.</summary>
    public int Points { get; set; }

    public int Holes { get; set; }
    public int Rounds { get; set; }
    public int Wins { get; set; }
    public int Score { get; set; }
    public int Shots { get; set; }
    public int Perfect { get; set; }

    /// <summary>The holes on which the first stroke has reached the fairway, and the greens in regulation.</summary>
    public int Fairways { get; set; }
    public int Greens { get; set; }

    public void Add(SINGLE_GAME_RESULT_PACKET_PARAMS match, bool isWon)
    {
        Rounds++;
        if (isWon) Wins++;
        SCOREINFO scoreInfo = match.singleGameResult.scoreInfo;
        int holes = RoundPay.GetFinishedScores(scoreInfo).Count();
        Holes += holes;
        Score += RoundPay.TotalScore(scoreInfo);
        Shots += scoreInfo.totalShotCnt;
        Perfect += scoreInfo.perfectShotCnt;
        if (match.courseRecord is not [var course, ..]) return;
        Fairways += Math.Min(course.fairwayCnt, holes); // the course record includes unfinished holes
        Greens += Math.Min(course.paronCnt, holes);
    }
}
