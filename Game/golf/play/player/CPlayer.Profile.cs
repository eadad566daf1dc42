using Q4.GAME;

namespace Plumefrolic;

/// <content>Adds the own strokes to the player's golf records, in the rounds that count for them.</content>
public sealed partial class CPlayer
{
    static bool CountsForProfile => Room.IsMultiGame || Room.IsSingleLeaguePlayQuest || Room.SingleGameMode
        is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL;

    void UpdateProfile(ShotRecord record)
    {
        if (!m_bMyPlayer || !CountsForProfile) return;
        PlayerProfile profile = PlayerProfile.Instance;
        if (m_bShotResultIsOnGreen) profile.ResetPuttHoleIndex();
        UpdateGameRecord(profile.MyProfileData.playerInfo);
        int hole = Terrain.GetHoleIndex();
        if (m_bShotResultIsChipInTry) profile.UpdateChipInData(m_fShotResultMoveDistXZ, m_bShotResultIsHoleIn, IsSkillUse());
        if (m_bShotResultIsPuttinFirstTry)
            profile.UpdatePuttData(hole, m_fShotResultMoveDistXZ, m_bShotResultIsHoleIn, DoUsedPuttingGuide());
        if (m_bShotResultIsPutting) profile.cur_Hole_putt_Try++;
        if (Terrain.mCurHole is { } played) UpdateCourseRecord(profile.PlayCourse((int)played.mID), record, hole);
    }

    void UpdateGameRecord(GAME_RECORD game)
    {
        if (!m_bShotResultIsPutting) game.shotCnt++;
        if (!m_bShotResultIsPutting && m_eShotResultImpactZone == eIMPACT_ZONE.PERFECT) game.perfectShotCnt++;
        if (m_bIsTShot) game.bestDriveDist = MathF.Max(game.bestDriveDist, m_fShotResultMoveDistXZ);
        if (m_bShotResultIsChipIn) game.bestChipinDist = MathF.Max(game.bestChipinDist, m_fShotResultMoveDistXZ);
        if (!m_bShotResultIsHoleIn) return;
        if (m_bShotResultIsPutting) game.bestLongPuttingDist = MathF.Max(game.bestLongPuttingDist, m_fShotResultMoveDistXZ);
        switch (m_eShotResultHoleScore)
        {
            case eSCORE.SCORE_HOLEINONE: game.holeinoneCnt++; break;
            case eSCORE.SCORE_ALBATROSS: game.albatrossCnt++; break;
            case eSCORE.SCORE_EAGLE: game.eagleCnt++; break;
            case eSCORE.SCORE_BIRDIE: game.birdieCnt++; break;
        }
    }

    void UpdateCourseRecord(COURSE_RECORD course, ShotRecord record, int hole)
    {
        bool longHole = record.mPar > 3;
        course.playholeCnt = Math.Max(course.playholeCnt, hole);
        if (m_bShotResultIsPutting) course.puttCnt++;
        if (longHole && m_bIsTShot) course.TshotCnt++;
        if (longHole && m_nShotResultShotCount == 1 && record.mFairwayOn) course.fairwayCnt++;
        if (!m_bShotResultIsBeforeOnGreen && record.mGreenOn && m_nShotResultShotCount <= record.mPar - 2) course.paronCnt++;
        if (m_bShotResultIsOnGreen) course.nearpinCnt += m_fShotResultRemainDistXZ;
        if (m_bShotResultIsOnGreen || m_bShotResultIsChipIn) course.ongreenCnt++;
        if (m_bShotResultIsChipIn) course.chipInSuccessCnt++;
        if (!m_bShotResultIsHoleIn) return;
        course.totalScore += record.mScore;
        course.bestScore = Math.Min(course.bestScore, record.mScore);
        course.holeoutXCnt--;
    }
}
