namespace Plumefrolic.Server;

/// <summary>Converts the holes that the server has recorded to the format in which games report offline rounds.</summary>
static class MatchSheet
{
    const int MaxShotDistance = 1000;

    /// <param name="holes">All holes, possibly including a play-off at the end. It has no score, but its strokes count.</param>
    /// <param name="regularHoles">The number of holes with a score.</param>
    public static SINGLE_GAME_RESULT_PACKET_PARAMS Of(IReadOnlyList<(Stages.Hole Hole, HolePlay Play)> holes, int regularHoles)
    {
        var sheet = new SINGLE_GAME_RESULT_PACKET_PARAMS { fieldBoxReward = (byte)holes.Count(static hole => hole.Play.HasFoundBox) };
        SCOREINFO scoreInfo = sheet.singleGameResult.scoreInfo;
        Array.Fill(scoreInfo.score, RoundPay.NotPlayed);
        foreach ((int index, (Stages.Hole hole, HolePlay play)) in holes.Index())
        {
            if (index < regularHoles && (play.IsFinished || play.IsHoled)) scoreInfo.score[index] = play.CountedStrokes - hole.Par;
            scoreInfo.holeInOne[index] = play is { IsHoled: true, Strokes: 1 };
        }
        HolePlay[] plays = [.. holes.Select(static hole => hole.Play)];
        SHOT_INFO_EX[] shots = [.. plays.SelectMany(static play => play.Shots)];
        scoreInfo.totalShotCnt = (byte)Math.Min(shots.Count(static shot => !shot.IsPutt()), byte.MaxValue);
        (scoreInfo.niceShotCnt, scoreInfo.perfectShotCnt) = (GetCount(eSHOT_COMPENSATION.NICESHOT),
            GetCount(eSHOT_COMPENSATION.PERFECTSHOT));
        (scoreInfo.fairwayCnt, scoreInfo.greenCnt) = (GetCount(eSHOT_COMPENSATION.FAIRWAY), GetCount(eSHOT_COMPENSATION.GREEN));
        scoreInfo.chipinCnt = GetCount(eSHOT_COMPENSATION.CHIPIN);
        scoreInfo.bestDrive = Longest(plays.SelectMany(static play => play.Shots.Where(shot => IsFromTee(shot, play) && !shot.IsLost())));
        scoreInfo.bestChipin = Longest(shots.Where(static shot => shot.IsChipIn()));
        scoreInfo.bestLongPutting = Longest(shots.Where(static shot => shot.IsPutt() && IsHoled(shot)));
        SHOT_INFO_EX[] putts =
            [.. plays.Select(static play => play.Shots.Find(IsPuttForCup)).OfType<SHOT_INFO_EX>()
                .Where(static putt => !putt.puttingGuideUse)];
        SHOT_INFO_EX[] chips = [.. shots.Where(IsChipForCup)];
        sheet.shotRecord =
        [
            ByLength(eSHOT_RECORD_TYPE.PUTT_SUCCESS, putts.Where(IsHoled), ShotBands.PuttColumnWidth),
            ByLength(eSHOT_RECORD_TYPE.PUTT_TOTAL, putts, ShotBands.PuttColumnWidth),
            ByLength(eSHOT_RECORD_TYPE.CHIPIN_SUCCESS, chips.Where(IsHoled), ShotBands.ChipColumnWidth),
            ByLength(eSHOT_RECORD_TYPE.CHIPIN_TOTAL, chips, ShotBands.ChipColumnWidth),
        ];
        if (shots.Length > 0) sheet.courseRecord = [CourseOf([.. holes.Take(regularHoles)])]; // without the play-off
        return sheet;

        ushort GetCount(eSHOT_COMPENSATION kind) => (ushort)plays.Sum(play => play.GoodShots.Count(earned => earned == kind));
    }

    static bool IsHoled(SHOT_INFO_EX shot) => (eTERRAIN_TYPE)shot.endAreaType == eTERRAIN_TYPE.HOLE;

    /// <summary>Includes a stroke that repeats a lost tee shot.</summary>
    static bool IsFromTee(SHOT_INFO_EX shot, HolePlay play) =>
        (shot.ballposx, shot.ballposz) == (play.Shots[0].ballposx, play.Shots[0].ballposz);

    /// <summary>A putt from outside the green only counts as aimed at the cup if it is holed.</summary>
    static bool IsPuttForCup(SHOT_INFO_EX shot) =>
        shot.IsPutt() && ((eTERRAIN_TYPE)shot.startAreaType == eTERRAIN_TYPE.GREEN || IsHoled(shot));

    /// <summary>Shots with skills don't count, because they say nothing about the player.</summary>
    static bool IsChipForCup(SHOT_INFO_EX shot) => !shot.IsPutt() && (eTERRAIN_TYPE)shot.startAreaType != eTERRAIN_TYPE.GREEN
        && (IsHoled(shot) || shot.remainDistance <= ShotBands.AimedChipDistance) && shot is { skillInfo.level: 0, skillInfo2.level: 0 };

    static float Longest(IEnumerable<SHOT_INFO_EX> shots) =>
        shots.Select(static shot => Math.Clamp(shot.distance, 0f, MaxShotDistance)).DefaultIfEmpty().Max();

    static SHOT_RECORD ByLength(eSHOT_RECORD_TYPE type, IEnumerable<SHOT_INFO_EX> shots, float columnWidth)
    {
        var record = new SHOT_RECORD { type = (byte)type };
        foreach (SHOT_INFO_EX shot in shots) record.shotCnt[ShotBands.GetColumn(shot.distance, columnWidth)]++;
        return record;
    }

    static COURSE_RECORD_PACKET CourseOf(IReadOnlyList<(Stages.Hole Hole, HolePlay Play)> holes)
    {
        (Stages.Hole Hole, HolePlay Play)[] played =
            [.. holes.Where(static hole => hole.Play.Shots.Count > 0)], holedOut = [.. played.Where(static hole => hole.Play.IsHoled)];
        return new COURSE_RECORD_PACKET
        {
            courseId = Stages.GetCourse(holes[0].Hole.Id),
            totalScore = (sbyte)holedOut.Sum(static hole => hole.Play.Strokes - hole.Hole.Par),
            playholeCnt = (byte)played.Length, holeoutXCnt = (byte)(played.Length - holedOut.Length),
            paronCnt = Count(static tally => tally.IsGreenInRegulation),
            puttCnt = (byte)Math.Min(holedOut.Sum(static hole => hole.Play.Tally.Putts), byte.MaxValue),
            fairwayCnt = Count(static tally => tally.HitsFairway), TshotCnt = (byte)played.Where(static hole => hole.Hole.Par > 3)
                .Sum(static hole => hole.Play.Shots.Count(shot => IsFromTee(shot, hole.Play))),
            nearpinCnt = played.Sum(static hole => hole.Play.Tally.PinDistance ?? 0f),
            ongreenCnt = Count(static tally => tally.PinDistance is not null),
            chipInSuccessCnt = Count(static tally => tally.HasChippedIn),
        };

        byte Count(Func<StrokeTally, bool> hasFeature) => (byte)played.Count(hole => hasFeature(hole.Play.Tally));
    }
}
