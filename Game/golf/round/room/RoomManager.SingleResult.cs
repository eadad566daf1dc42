using NetMessage;
using Q4.GAME;

namespace Plumefrolic;

/// <content>What the server wants to know of a round that was played alone.</content>
public sealed partial class RoomManager
{
    /// <summary>The score sheet as it stands. A hole that wasn't holed out has the worst score, but its good shots count.</summary>
    public SINGLEGAMERESULT MakeSingleGameResult()
    {
        var result = new SINGLEGAMERESULT { actId = (int)StoryManager.Instance.mCurAct, modeType = (byte)SingleGameMode };
        SCOREINFO sheet = result.scoreInfo;
        Array.Fill(sheet.score, CConst.MAX_SCORE);
        int holes = Math.Min(CTerrain.Instance.mCurStage.HoleCount, sheet.score.Length);
        for (byte hole = 1; hole <= holes && m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecord(hole) is { } record; hole++)
        {
            if (record.mHoleOut) sheet.score[hole - 1] = record.mScore;
            sheet.holeInOne[hole - 1] = record.mHoleInOne;
            AddCounts(sheet, record);
        }
        return result;
    }

    static void AddCounts(SCOREINFO sheet, Record hole)
    {
        sheet.niceShotCnt += hole.mNiceCount;
        sheet.perfectShotCnt += hole.mPerfectCount;
        sheet.fairwayCnt += hole.mFairwayOnCnt;
        sheet.greenCnt += hole.mGreenOnCnt;
        sheet.edgeCnt += hole.mEdge;
        if (hole.mChipIn) sheet.chipinCnt++;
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
}
