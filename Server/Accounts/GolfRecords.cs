namespace Plumefrolic.Server;

/// <summary>Sums up the player's results in all counted rounds: in total, by course, and by the length of putts and chips.</summary>
static class GolfRecords
{
    const int MaxStrokesPerRound = 1000;

    /// <param name="deck">The golfers who played. The round of a team isn't added to the records of single golfers.</param>
    /// <param name="holeCount">The number of holes in a round that can end early, without its play-off.</param>
    public static void Add(Account account, SINGLE_GAME_RESULT_PACKET_PARAMS round, IReadOnlyList<eCHAR_TYPE> deck, int holeCount = 0)
    {
        SCOREINFO scoreInfo = round.singleGameResult.scoreInfo;
        account.Change<GAME_RECORD>(record =>
        {
            Add(record, scoreInfo);
            record.totalPlayHoleCnt += CountHoles(round, holeCount);
        });
        foreach (SHOT_RECORD shots in round.shotRecord) Add(account.All<SHOT_RECORD>(), shots);
        if (round.courseRecord is not [var course, ..]) return;
        int best = RoundPay.GetFinishedScores(scoreInfo).DefaultIfEmpty(RoundPay.NotPlayed).Min();
        Add(account.All<COURSE_RECORD>(), eCHAR_TYPE.ALL, course, best);
        if (deck is [var golfer]) Add(account.All<COURSE_RECORD>(), golfer, course, best);
    }

    /// <summary>
    /// In a match, a hole can end before it has a score, because the other side has won it. Such holes are taken from the course record,
    /// or, if there is none, as in the league, from the strokes.
    /// </summary>
    static int CountHoles(SINGLE_GAME_RESULT_PACKET_PARAMS round, int holeCount)
    {
        SCOREINFO scoreInfo = round.singleGameResult.scoreInfo;
        int playedHoles = round.courseRecord is [var course, ..] ? course.playholeCnt
            : round.holePlayInfos.Take(holeCount).Count(static strokes => strokes.Count > 0);
        return Math.Clamp(playedHoles, RoundPay.GetFinishedScores(scoreInfo).Count(), scoreInfo.score.Length);
    }

    static void Add(GAME_RECORD record, SCOREINFO scoreInfo)
    {
        record.shotCnt += scoreInfo.totalShotCnt;
        record.niceShotCnt += Math.Min(scoreInfo.niceShotCnt, scoreInfo.totalShotCnt); // good shots only count if strokes are counted
        record.perfectShotCnt += Math.Min(scoreInfo.perfectShotCnt, scoreInfo.totalShotCnt);
        record.longDriveCnt += scoreInfo.longDriveCnt;
        record.chipInSuccessCnt += scoreInfo.chipinCnt;
        record.bestDriveDist = GetLonger(record.bestDriveDist, scoreInfo.bestDrive);
        record.bestChipinDist = GetLonger(record.bestChipinDist, scoreInfo.bestChipin);
        record.bestLongPuttingDist = GetLonger(record.bestLongPuttingDist, scoreInfo.bestLongPutting);
        record.holeinoneCnt += scoreInfo.holeInOne.Count(hole => hole);
        record.albatrossCnt += scoreInfo.score.Zip(scoreInfo.holeInOne).Count(hole => hole is { First: <= -3, Second: false });
        record.eagleCnt += scoreInfo.score.Zip(scoreInfo.holeInOne).Count(hole => hole is { First: -2, Second: false });
        record.birdieCnt += scoreInfo.score.Count(hole => hole == -1);
        record.parCnt += scoreInfo.score.Count(hole => hole == 0);
    }

    static float GetLonger(float best, float distance) => float.IsFinite(distance) ? Math.Max(best, distance) : best;

    static void Add(RecordSet<SHOT_RECORD> records, SHOT_RECORD shots)
    {
        if ((eSHOT_RECORD_TYPE)shots.type is <= eSHOT_RECORD_TYPE.NONE or >= eSHOT_RECORD_TYPE.MAX) return;
        SHOT_RECORD record = records[shots.type] ?? new SHOT_RECORD { type = shots.type };
        for (int i = 0; i < record.shotCnt.Length; i++) record.shotCnt[i] += Math.Clamp(shots.shotCnt[i], 0, MaxStrokesPerRound);
        records.Put(shots.type, record);
    }

    static void Add(RecordSet<COURSE_RECORD> records, eCHAR_TYPE golfer, COURSE_RECORD_PACKET round, int bestScore)
    {
        long id = (long)round.courseId << 8 | (long)golfer;
        COURSE_RECORD record = records[id] ?? new COURSE_RECORD { charSlot = golfer, courseId = round.courseId, bestScore = bestScore };
        record.bestScore = Math.Min(record.bestScore, bestScore);
        record.totalScore += round.totalScore;
        record.playholeCnt += round.playholeCnt;
        record.holeoutXCnt += round.holeoutXCnt;
        record.puttCnt += round.puttCnt;
        record.TshotCnt += round.TshotCnt;
        record.paronCnt += round.paronCnt;
        record.fairwayCnt += round.fairwayCnt;
        record.nearpinCnt += float.IsFinite(round.nearpinCnt) ? round.nearpinCnt : 0f;
        record.ongreenCnt += round.ongreenCnt;
        record.chipInSuccessCnt += round.chipInSuccessCnt;
        records.Put(id, record);
    }
}
