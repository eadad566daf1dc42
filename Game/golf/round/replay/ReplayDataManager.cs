using Q4.GAME;

namespace Plumefrolic;

/// <summary>Gives the holes that the player has played to others, who meet them as opponents.</summary>
public sealed class ReplayDataManager : Singleton<ReplayDataManager>
{
    /// <summary>Tells the web how a hole was played, unless nobody could play it like that.</summary>
    public void RequestUploadReplayHoleData(Hole currentHoleData, Record holeRecord, eGAME_RULE gameRule)
    {
        NetPlayerMy me = RoomManager.Instance.m_tMyPlayer;
        var hole = new ReplayHoleData
        {
            HoleId = currentHoleData.mID,
            HoleLoadingInfo = SingleRoundingSave.Instance.HoleLoadingInfo,
            ExtraTimeHoleInfo = ReplayHoleData.NoExtraTime,
            HoleRecord = holeRecord,
            ShotTimelineList = me.mRoundingRecords.mRecords.ShotTimelineList,
            PlayerDeckInfo = new ReplayPlayDeckInfo { DeckInfoList = [.. me.GetPlayDeckInfo()] },
            BuffInfoList = [.. me.buffInfos.Take(me.buffCount)],
            GameRule = gameRule,
        };
        if (!hole.IsHoleDataValidation(holeRecord.mPar, holeRecord.mScore)) return;
        WebManager.Instance.GAME_REQ_SAVE_PLAYDATA_FOR_AI_DATA((int)hole.HoleId, GetPower(hole.PlayerDeckInfo), holeRecord.mScore,
            hole.HoleLoadingInfo.envHolecupIndex, Compression.Zip(ReplayJson.Write(hole)));
    }

    /// <summary>How far the golfer drives in metres: opponents are looked for by it.</summary>
    static int GetPower(ReplayPlayDeckInfo deck)
    {
        if (deck.DeckInfoList is not [var golfer, ..]) return 0;
        int power = CharacterSlotManager.Instance.GetCharacterStat(golfer.charType)[(int)eABILITY_TYPE.POWER];
        return (int)MathF.Round(CGauge.GetPowerStatFactor(power, adjustFactor: true), 1);
    }
}
