/*
 * Turns each reported stroke into counts and bests. OnShot applies its checks in order: a double
 * par counts for nothing, the plain stroke count comes next, and the rest only follows in rounds
 * that count. The game record, the putt and chip-in steps and the course's record are then updated
 * separately. SelectCourse also sets the course that MakeServerCourseRecordSingle later packs.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <content>Adds the strokes to the records.</content>
public sealed partial class PlayerProfile : IShotListener
{
    /// <summary>
    /// Whether the round counts for the best shots and the courses' records. Of stories, the league and training, only the strokes count;
    /// of the near-pin game, nothing.
    /// </summary>
    public static bool IsRoundCounted => Room.IsShared || Room.IsSingleLeaguePlayQuest || Room.SingleGameMode
        is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR
            or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL;

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (shot.IsDoublePar) return;
        // Stands before the check of the round, so that strokes in stories and training count too.
        // Putts are left out.
        if (!shot.IsPutting) CountStroke(MyProfileData.playerInfo, shot.ImpactZone);
        if (!IsRoundCounted) return;
        // Must come before UpdatePuttData, which ignores further putts on the hole it remembers.
        if (shot.IsOnGreen) ResetPuttHoleIndex();
        AddTo(MyProfileData.playerInfo, shot);
        if (shot.IsChipInTry) UpdateChipInData(shot.DistanceMoved, shot.IsHoleIn, golfer.IsSkillUse());
        if (shot.IsPuttTry) UpdatePuttData(shot.Record.mHole, shot.DistanceMoved, shot.IsHoleIn, golfer.HasPuttingGuide());
        // a play-off isn't a complete hole
        if (CTerrain.Instance is { mCurHole: { } hole } terrain && !terrain.IsExtraHole()) AddTo(SelectCourse((int)hole.mID), shot);
    }

    static void CountStroke(GAME_RECORD game, eIMPACT_ZONE impactZone)
    {
        game.shotCnt++;
        if (impactZone == eIMPACT_ZONE.PERFECT) game.perfectShotCnt++;
    }

    static void AddTo(GAME_RECORD game, ShotResult shot)
    {
        if (shot is { IsTeeShot: true, IsLost: false }) game.bestDriveDist = MathF.Max(game.bestDriveDist, shot.DistanceMoved);
        if (shot.IsChipIn) game.bestChipinDist = MathF.Max(game.bestChipinDist, shot.DistanceMoved);
        if (!shot.IsHoleIn) return;
        if (shot.IsPutting) game.bestLongPuttingDist = MathF.Max(game.bestLongPuttingDist, shot.DistanceMoved);
        switch (shot.Score)
        {
            case eSCORE.SCORE_HOLEINONE: game.holeinoneCnt++; break;
            case eSCORE.SCORE_ALBATROSS: game.albatrossCnt++; break;
            case eSCORE.SCORE_EAGLE: game.eagleCnt++; break;
            case eSCORE.SCORE_BIRDIE: game.birdieCnt++; break;
        }
    }

    static void AddTo(COURSE_RECORD course, ShotResult shot)
    {
        ShotRecord record = shot.Record;
        bool isLongHole = shot.Par > 3;
        course.playholeCnt = Math.Max(course.playholeCnt, record.mHole);
        if (isLongHole && shot.IsTeeShot) course.TshotCnt++;
        if (isLongHole && shot.StrokeCount == 1 && record.mFairwayOn) course.fairwayCnt++;
        // On a par 4, the ball must reach the green by the second stroke, on a par 3 by the first.
        // WasOnGreen keeps later strokes from counting again.
        if (!shot.WasOnGreen && record.mGreenOn && shot.StrokeCount <= shot.Par - 2) course.paronCnt++;
        if (shot.IsOnGreen) course.nearpinCnt += shot.EndDistanceToCup;
        // A chip-in counts with no distance: one ball 6 metres from the cup and one chip-in
        // average 3 metres.
        if (shot.IsOnGreen || shot.IsChipIn) course.ongreenCnt++;
        if (shot.IsChipIn) course.chipInSuccessCnt++;
        if (!shot.IsHoleIn) return;
        course.totalScore += record.mScore;
        // SelectCourse starts this at int.MaxValue, so the first completed hole sets it.
        course.bestScore = Math.Min(course.bestScore, record.mScore);
        // Counts completed holes downwards from 0. MakeServerCourseRecordSingle adds the holes
        // played: 5 played and 4 completed give 5 - 4 = 1 not completed.
        course.holeoutXCnt--;
        course.puttCnt += record.mPuttingCount; // putts count only on completed holes
    }
}
