/*
 * Builds the loading notice for a hole of a locally run round and later puts the golfers at their
 * balls. AnnounceHole only posts an event with the hole's index; CreateHoleInfoAndPushRcvPacket
 * receives it, draws a cup, lets a recording or the stage's difficulty override the conditions,
 * then saves and queues the notice. PlaceGolfers works separately, from the players' shot records.
 */
using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>The notices at the start of a hole, which otherwise come from a server.</content>
public partial class LocalHost
{
    const byte NoFieldEvent = 255;

    /// <summary>Announces the hole after the one in play.</summary>
    public static void AnnounceHole() =>
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam(GameEngine.m_nRoundingIndex)]);

    /// <summary>Chooses cup and wind of a hole and announces it.</summary>
    /// <param name="msgParams">The hole's index in the stage, starting at 0.</param>
    public void CreateHoleInfoAndPushRcvPacket(MessageParam[] msgParams)
    {
        byte index = Convert.ToByte(msgParams[0].m_ParamObject);
        var notice = new sGAME_NOT_GAME_HOLE_LOADING
        {
            holeArrayIndex = index,
            firstShotUserVexaKey = Room.m_tMyPlayer.userVexaKey,
            envHolecupIndex = (byte)RandomSource.Shared.Range(1, CConst.MAX_HOLECUP_COUNT - 1),
        };
        CStage stage = Terrain.mCurStage;
        // The stage numbers its holes from 1, so index 0 looks up hole 1.
        uint hole = stage.GetHoleIDByIndex((byte)(index + 1));
        if (GameRuleBase.BaseRecording is not null) GameRuleBase.ApplyRecordedConditions(notice, hole); // an unrecorded hole has no wind
        else if (stage.GetDifficulty((byte)(index + 1)) is { } difficulty) SetConditions(notice, difficulty);
        else Log.Warn($"Stage {stage.mID} has no wind and cups for hole {index + 1}.");
        // Must follow the choice of conditions, since these may replace the cup drawn above, and
        // the save has to hold the same cup as the notice.
        SingleRoundingSave.Instance.FlushHoleInfoList(new HOLEINFO { courseId = (int)hole, holeCupId = notice.envHolecupIndex });
        Network.PushNotice(notice);
    }

    static void SetConditions(sGAME_NOT_GAME_HOLE_LOADING notice, CCourseDifficulty difficulty)
    {
        RandomSource random = RandomSource.Shared;
        notice.envWindPower = CUtil.GetRandomWind(difficulty.fWindSpeedMin, difficulty.fWindSpeedMax, false, random);
        notice.envWindDirection = (short)random.Range(difficulty.fWindDirectionMin, difficulty.fWindDirectionMax);
        (int min, int max) = (difficulty.nHolecupDummyMin, difficulty.nHolecupDummyMax);
        // The upper bound of Range is exclusive, hence the added 1: limits of 2 and 4 draw 2, 3 or
        // 4. With a minimum of 0 or reversed limits, the cup drawn earlier stays.
        if (min >= 1 && min <= max) notice.envHolecupIndex = (byte)Math.Clamp(random.Range(min, max + 1), 1, CConst.MAX_HOLECUP_COUNT);
        notice.fieldEventPos = NoFieldEvent;
        notice.fieldEventRange = NoFieldEvent;
        notice.fieldItemPos = eFIELD_ITEM_POS.MAX;
    }

    public override void PlaceGolfers()
    {
        NetPlayer? viewed = Room.IsReplayMode ? Room.ReplayPlayer : Room.m_tMyPlayer;
        if (viewed is not null && (Room.IsReplayMode || !Room.IsMatchRule))
            (Room.mFirstViewPlayer, Room.mFirstViewPlayerCharType) = (viewed.userVexaKey, viewed.CharType);
        foreach (NetPlayer player in Room.Players)
        {
            Vector3 previous = CTerrain.INVALID_POSITION;
            // From the tee, the previous position stays invalid; otherwise GetLastPostion
            // overwrites it.
            Vector3 current = Room.IsEachBallFromTee ? Terrain.m_sTShotPos : player.mRoundingRecords.GetLastPostion(out previous);
            GameRuleBase.ForEachGolfer(player, golfer => golfer.InitHole(current, previous));
        }
    }
}
