using Q4.GAME;

namespace Plumefrolic;

/// <content>Builds the report that the server gets at the end of a round played on this device.</content>
public sealed partial class RoomManager
{
    /// <summary>The score sheet as it stands. A hole that wasn't holed out has the worst score, but its good shots count.</summary>
    public SINGLEGAMERESULT MakeSingleGameResult()
    {
        (int act, int rank) = NameRound();
        return new SINGLEGAMERESULT
        {
            actId = act,
            rank = (ushort)rank,
            modeType = (byte)SingleGameMode,
            isAutoPlay = IsUnattended, // the golfer itself no longer plays automatically after its last hole
            scoreInfo = IsNearPinGame ? MakeNearPinScoreInfo(m_tMyPlayer.mRoundingRecords, NearPin.GetDistanceRecordList())
                : MakeScoreInfo(m_tMyPlayer.mRoundingRecords, CTerrain.Instance.mCurStage),
        };
    }

    /// <summary>The near-pin game counts the millimetres that its shots leave to the pin.</summary>
    /// <param name="balls">The distance that each shot left to the pin, in metres; negative if it wasn't played.</param>
    public static SCOREINFO MakeNearPinScoreInfo(RoundingRecord round, IReadOnlyList<float> balls)
    {
        var sheet = new SCOREINFO();
        for (int shot = 0; shot < balls.Count; shot++)
        {
            sheet.score[shot] = MinigameManager.MillimetresOf(balls[shot]);
            sheet.holeInOne[shot] = balls[shot] == 0f;
        }
        if ((round.mRecords.GetLastHoleRecord() ?? round.mRecords.GetLastShotRecord()) is { } played)
            AddShotCounts(sheet, played, played.mChipInCnt);
        return sheet;
    }

    /// <summary>
    /// The sheet has room for the scores of nine holes. The scores of later holes follow from the strokes that are sent with it.
    /// </summary>
    public static SCOREINFO MakeScoreInfo(RoundingRecord round, CStage stage)
    {
        var sheet = new SCOREINFO();
        Array.Fill(sheet.score, CConst.MAX_SCORE);
        for (byte hole = 1; hole <= stage.HoleCount && round.mRecords.GetHoleRecord(hole) is { } record; hole++)
        {
            AddCounts(sheet, record);
            if (hole > sheet.score.Length) continue;
            if (record.mHoleOut && !stage.IsExtraHole(hole)) sheet.score[hole - 1] = record.mScore;
            sheet.holeInOne[hole - 1] = record.mHoleInOne;
        }
        AddRound(sheet, round);
        return sheet;
    }

    /// <summary>The number under which the server knows the round, and the player's place in it.</summary>
    (int Act, int Rank) NameRound() => SingleGameMode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR => (Tour.CompetitionInfo.playCnt, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => (Invitational.PlayRoundIndex, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI =>
            (Tasks.CurrentPlayQuest.questIndex, RoundMissions.CheckComplete() ? 1 : 2),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => (0, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME => (NearPin.m_minigameInfo.periodKey, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE => (0, OwnPlace),
        _ => ((int)Story.mCurAct, OwnPlace),
    };

    int OwnPlace => IsMatchRule ? (int)m_tMyPlayer.mRoundingRecords.SingleMatchRoundResult : GetPlayerRank(m_tMyPlayer.userVexaKey);

    static void AddShotCounts(SCOREINFO sheet, Record record, byte chipIns)
    {
        sheet.niceShotCnt += record.mNiceCount;
        sheet.perfectShotCnt += record.mPerfectCount;
        sheet.fairwayCnt += record.mFairwayOnCnt;
        sheet.greenCnt += record.mGreenOnCnt;
        sheet.edgeCnt += record.mEdge;
        sheet.chipinCnt += chipIns;
    }

    static void AddCounts(SCOREINFO sheet, Record hole)
    {
        AddShotCounts(sheet, hole, (byte)(hole.mChipIn ? 1 : 0));
        sheet.shuttle1 += hole.mShuttle1;
        sheet.shuttle2 += hole.mShuttle2;
        sheet.holeInCnt += hole.mholeInCnt;
        sheet.approach1 += hole.mApproach1;
        sheet.approach3 += hole.mApproach3;
        sheet.approach5 += hole.mApproach5;
        sheet.approach7 += hole.mApproach7;
        sheet.approach10 += hole.mApproach10;
        sheet.approach100 += hole.mApproach100;
        sheet.putt1 += hole.mPutt1;
        sheet.putt3 += hole.mPutt3;
        sheet.putt5 += hole.mPutt5;
        sheet.putt7 += hole.mPutt7;
        sheet.putt10 += hole.mPutt10;
        sheet.putt100 += hole.mPutt100;
    }

    static void AddRound(SCOREINFO sheet, RoundingRecord round)
    {
        GAME_RECORD profile = PlayerProfile.Instance.MyProfileData.playerInfo;
        (sheet.totalShotCnt, sheet.bestDrive) = ((byte)profile.shotCnt, profile.bestDriveDist);
        (sheet.bestChipin, sheet.bestLongPutting) = (profile.bestChipinDist, profile.bestLongPuttingDist);
        (sheet.fieldSkillGetCnt, sheet.fieldSkillUseCnt) = ((byte)round.mSkillGetCount, (byte)round.mSkillUseCount);
        sheet.longestTeeShotCnt = (byte)round.mLongestTeeShotCount;
    }

    /// <summary>First putts and chips by their length: how many went in, and how many were tried.</summary>
    public static List<SHOT_RECORD> MakeShotRecordList()
    {
        Profile profile = PlayerProfile.Instance.MyProfileData;
        int[][] counts =
            [profile.puttData.puttSuccess, profile.puttData.puttAllCnt, profile.chipInData.chipInSuccess, profile.chipInData.chipInAllCnt];
        return [.. counts.Select((count, place) => new SHOT_RECORD { type = (byte)(place + 1), shotCnt = count })];
    }
}
