using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>What the server hears of every stroke when the round is over.</content>
public partial class CPlayer
{
    void FlushHoleInfoList(sGAME_NOT_GAME_SHOT2 msg)
    {
        if (!m_bMyPlayer || GetNetPlayer() is not { } participant) return;
        participant.mRoundingRecords.mRecords.AddShotInfoEXForReplay(msg.shotInfo);
        SingleRoundingSave.Instance.FlushHoleInfoListAsSingleGame(Terrain.GetHoleIndex(), MakeShotInfoSingleGame(msg.shotInfo));
    }

    SHOT_INFO_SINGLE_GAME MakeShotInfoSingleGame(SHOT_INFO_EX shot)
    {
        Vector3 aim = CPhysics.Instance.m_CShotInfo.m_sShotTargetPos;
        return new SHOT_INFO_SINGLE_GAME
        {
            charIndex = mCharType,
            shotType = shot.shotType,
            distance = shot.distance,
            startAreaType = shot.startAreaType,
            endAreaType = shot.endAreaType,
            clubType = shot.clubType,
            gaugeCatchzoneType = shot.gaugeCatchzoneType,
            skillInfo = shot.skillInfo2,
            fshotbezier = shot.fshotbezier,
            ballposx = shot.ballposx, ballposy = shot.ballposy, ballposz = shot.ballposz,
            balldstx = aim.X, balldsty = aim.Y, balldstz = aim.Z,
            ballDroppedPosx = shot.ballDroppedPosX, ballDroppedPosy = shot.ballDroppedPosY, ballDroppedPosz = shot.ballDroppedPosZ,
            ballresultx = shot.ballresultx, ballresulty = shot.ballresulty, ballresultz = shot.ballresultz,
            impactTime = shot.impactTime,
        };
    }
}
