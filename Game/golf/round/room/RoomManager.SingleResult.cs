using Q4.GAME;

namespace Plumefrolic;

/// <content>Builds the report that the server gets at the end of a round played on this device.</content>
public sealed partial class RoomManager
{
    /// <summary>The score sheet as it stands. A hole that wasn't holed out has the worst score, but its good shots count.</summary>
    public SINGLEGAMERESULT MakeSingleGameResult()
    {
        (int act, int rank) = IdentifyRound();
        return new SINGLEGAMERESULT
        {
            actId = act,
            rank = (ushort)rank,
            modeType = (byte)SingleGameMode,
            isAutoPlay = IsUnattended, // the golfer itself no longer plays automatically after its last hole
            scoreInfo = IsNearPinGame ? MakeNearPinScoreInfo(m_tMyPlayer.mRoundingRecords, NearPin.GetDistanceRecordList())
                : MakeScoreInfo(m_tMyPlayer.mRoundingRecords, Terrain.mCurStage),
        };
    }

    /// <summary>The near-pin game counts the millimetres that its shots leave to the pin.</summary>
    /// <param name="distances">The distance that each shot left to the pin, in metres; negative if it wasn't played.</param>
    public static SCOREINFO MakeNearPinScoreInfo(RoundingRecord round, IReadOnlyList<float> distances)
    {
        var scoreInfo = new SCOREINFO();
        for (int shot = 0; shot < distances.Count; shot++)
        {
            scoreInfo.score[shot] = MinigameManager.ToMillimetres(distances[shot]);
            scoreInfo.holeInOne[shot] = distances[shot] == 0f;
        }
        if ((round.mRecords.GetLastHoleRecord() ?? round.mRecords.GetLastShotRecord()) is { } record)
            AddShotCounts(scoreInfo, record, record.mChipInCnt);
        return scoreInfo;
    }

    /// <summary>
    /// The sheet has room for the scores of nine holes. The scores of later holes follow from the strokes that are sent with it.
    /// </summary>
    public static SCOREINFO MakeScoreInfo(RoundingRecord round, CStage stage)
    {
        var scoreInfo = new SCOREINFO();
        Array.Fill(scoreInfo.score, CConst.MAX_SCORE);
        for (byte hole = 1; hole <= stage.HoleCount && round.mRecords.GetHoleRecord(hole) is { } record; hole++)
        {
            AddCounts(scoreInfo, record);
            if (hole > scoreInfo.score.Length) continue;
            if (record.mHoleOut && !stage.IsExtraHole(hole)) scoreInfo.score[hole - 1] = record.mScore;
            scoreInfo.holeInOne[hole - 1] = record.mHoleInOne;
        }
        AddRoundTotals(scoreInfo, round);
        return scoreInfo;
    }

    /// <summary>The number under which the server knows the round, and the player's place in it.</summary>
    (int Act, int Rank) IdentifyRound() => SingleGameMode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR => (Tour.CompetitionInfo.playCnt, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => (Invitational.PlayRoundIndex, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI =>
            (PlayQuests.CurrentPlayQuest.questIndex, RoundMissions.CheckComplete() ? 1 : 2),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => (0, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME => (NearPin.m_minigameInfo.periodKey, 0),
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE => (0, OwnRank),
        _ => ((int)Story.mCurAct, OwnRank),
    };

    int OwnRank => IsMatchRule ? (int)m_tMyPlayer.mRoundingRecords.SingleMatchRoundResult : GetPlayerRank(m_tMyPlayer.userVexaKey);

    static void AddShotCounts(SCOREINFO scoreInfo, Record record, byte chipIns)
    {
        scoreInfo.niceShotCnt += record.mNiceCount;
        scoreInfo.perfectShotCnt += record.mPerfectCount;
        scoreInfo.fairwayCnt += record.mFairwayOnCnt;
        scoreInfo.greenCnt += record.mGreenOnCnt;
        scoreInfo.edgeCnt += record.mEdge;
        scoreInfo.chipinCnt += chipIns;
    }

    static void AddCounts(SCOREINFO scoreInfo, Record hole)
    {
        AddShotCounts(scoreInfo, hole, (byte)(hole.mChipIn ? 1 : 0));
        scoreInfo.shuttle1 += hole.mShuttle1;
        scoreInfo.shuttle2 += hole.mShuttle2;
        scoreInfo.holeInCnt += hole.mholeInCnt;
        scoreInfo.approach1 += hole.mApproach1;
        scoreInfo.approach3 += hole.mApproach3;
        scoreInfo.approach5 += hole.mApproach5;
        scoreInfo.approach7 += hole.mApproach7;
        scoreInfo.approach10 += hole.mApproach10;
        scoreInfo.approach100 += hole.mApproach100;
        scoreInfo.putt1 += hole.mPutt1;
        scoreInfo.putt3 += hole.mPutt3;
        scoreInfo.putt5 += hole.mPutt5;
        scoreInfo.putt7 += hole.mPutt7;
        scoreInfo.putt10 += hole.mPutt10;
        scoreInfo.putt100 += hole.mPutt100;
    }

    static void AddRoundTotals(SCOREINFO scoreInfo, RoundingRecord round)
    {
        GAME_RECORD profile = PlayerProfile.Instance.MyProfileData.playerInfo;
        (scoreInfo.totalShotCnt, scoreInfo.bestDrive) = ((byte)profile.shotCnt, profile.bestDriveDist);
        (scoreInfo.bestChipin, scoreInfo.bestLongPutting) = (profile.bestChipinDist, profile.bestLongPuttingDist);
        (scoreInfo.fieldSkillGetCnt, scoreInfo.fieldSkillUseCnt) = ((byte)round.mSkillGetCount, (byte)round.mSkillUseCount);
        scoreInfo.longestTeeShotCnt = (byte)round.mLongestTeeShotCount;
    }

    /// <summary>First putts and chips by their length: how many went in, and how many were tried.</summary>
    public static List<SHOT_RECORD> MakeShotRecordList()
    {
        Profile profile = PlayerProfile.Instance.MyProfileData;
        int[][] counts =
            [profile.puttData.puttSuccess, profile.puttData.puttAllCnt, profile.chipInData.chipInSuccess, profile.chipInData.chipInAllCnt];
        return [.. counts.Select((count, index) => new SHOT_RECORD { type = (byte)(index + 1), shotCnt = count })];
    }
}
