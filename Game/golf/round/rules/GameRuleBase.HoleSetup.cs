using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// What a server would say when a hole begins. Offline the rule says it itself, into the hub's own queue, so that one road leads
/// into every hole.
/// </content>
public abstract partial class GameRuleBase
{
    const byte NoFieldEvent = 255;

    /// <summary>Chooses cup and wind of the next hole and announces it.</summary>
    /// <param name="msgParams">The hole's place in the stage, from 0.</param>
    public void CreateHoleInfoAndPushRcvPacket(MessageParam[] msgParams)
    {
        byte index = Convert.ToByte(msgParams[0].m_ParamObject);
        var notice = new sGAME_NOT_GAME_HOLE_LOADING
        {
            holeArrayIndex = index,
            firstShotUserVexaKey = Room.m_tMyPlayer.userVexaKey,
            envHolecupIndex = (byte)RandomSource.Shared.Range(1, CConst.MAX_HOLECUP_COUNT - 1),
        };
        CStage stage = CTerrain.Instance.mCurStage;
        if (stage.GetDifficulty((byte)(index + 1)) is { } difficulty) SetConditions(notice, difficulty);
        else Log.Warn($"Stage {stage.mID} says nothing of wind and cups on hole {index + 1}.");
        TakeRecordedConditions(notice, stage.GetHoleIDByIndex((byte)(index + 1)));

        if (!Room.IsMultiGame)
            SingleRoundingSave.Instance.FlushHoleInfoList(new HOLEINFO { courseId = (int)stage.GetHoleIDByIndex((byte)(index + 1)), holeCupId = notice.envHolecupIndex });
        Network.PushNotice(notice);
    }

    static void SetConditions(sGAME_NOT_GAME_HOLE_LOADING notice, CCourseDifficulty difficulty)
    {
        RandomSource random = RandomSource.Shared;
        notice.envWindPower = CUtil.GetRandomWind(difficulty.fWindSpeedMin, difficulty.fWindSpeedMax, false, random);
        notice.envWindDirection = (short)random.Range(difficulty.fWindDirectionMin, difficulty.fWindDirectionMax);
        (int min, int max) = (difficulty.nHolecupDummyMin, difficulty.nHolecupDummyMax);
        if (min >= 1 && min <= max) notice.envHolecupIndex = (byte)Math.Clamp(random.Range(min, max + 1), 1, CConst.MAX_HOLECUP_COUNT);
        notice.fieldEventPos = NoFieldEvent;
        notice.fieldEventRange = NoFieldEvent;
        notice.fieldItemPos = eFIELD_ITEM_POS.MAX;
    }

    /// <summary>Puts every golfer of the room where its last ball lies.</summary>
    void InitHoleForSingleNetwork()
    {
        NetPlayer? viewed = Room.IsReplayMode ? Room.ReplayPlayer : Room.m_tMyPlayer;
        if (viewed is not null && (Room.IsReplayMode || !Room.IsMatchRule))
            (Room.mFirstViewPlayer, Room.mFirstViewPlayerCharType) = (viewed.userVexaKey, viewed.CharType);

        foreach (NetPlayer player in Room.Players)
        {
            Vector3 previous = CTerrain.INVALID_POSITION;
            Vector3 current = Room.IsEachBallFromTee ? CTerrain.Instance.m_sTShotPos : player.mRoundingRecords.GetLastPostion(out previous);
            ForEachGolfer(player, golfer => golfer.InitHole(current, previous));
        }
        SetNpcScore();
    }
}
