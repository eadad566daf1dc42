using Q4.GAME;

namespace Plumefrolic;

/// <summary>Uploads the holes that the player has played, so that others can play against them.</summary>
public sealed partial class ReplayDataManager : Singleton<ReplayDataManager>
{
    /// <summary>Uploads the recording of a hole, unless an opponent couldn't play it like that.</summary>
    public void RequestUploadReplayHoleData(Hole currentHoleData, Record holeRecord, eGAME_RULE gameRule)
    {
        ReplayHoleData hole = CreateHoleData(currentHoleData, holeRecord, gameRule);
        if (!hole.IsHoleDataValidation(holeRecord.mPar, holeRecord.mScore)) return;
        if (!Terrain.CanHaveSkillBox) hole.HoleLoadingInfo = WithAnySkillBox(hole.HoleLoadingInfo);
        int score = hole.IsExtraTimeHole ? ReplayAIDownloadInfo.PlayOffScore : holeRecord.mScore;
        Web.GAME_REQ_SAVE_PLAYDATA_FOR_AI_DATA((int)hole.HoleId, GetDrivingDistance(hole.PlayerDeckInfo), score,
            hole.HoleLoadingInfo.envHolecupIndex, Compression.Zip(ReplayJson.Write(hole)));
    }

    /// <summary>Lets players who meet this hole have their own random skill box.</summary>
    static sGAME_NOT_GAME_HOLE_LOADING WithAnySkillBox(sGAME_NOT_GAME_HOLE_LOADING original)
    {
        var notice = new sGAME_NOT_GAME_HOLE_LOADING();
        PacketSerializer.Copy(original, notice);
        (notice.fieldEventPos, notice.fieldEventRange) = (CTerrain.ANY_FIELD_EVENT, CTerrain.ANY_FIELD_EVENT);
        return notice;
    }

    static ReplayHoleData CreateHoleData(Hole hole, Record record, eGAME_RULE rule)
    {
        NetPlayerMy me = Room.m_tMyPlayer;
        return new ReplayHoleData
        {
            HoleId = hole.mID,
            HoleLoadingInfo = SingleRoundingSave.Instance.HoleLoadingInfo,
            ExtraTimeHoleInfo = Terrain.PlayOff ?? ReplayHoleData.NoExtraTime,
            HoleRecord = record,
            ShotTimelineList = [.. me.mRoundingRecords.mRecords.ShotTimelineList],
            PlayerDeckInfo = new ReplayPlayDeckInfo
            {
                DeckInfoList = [.. me.GetPlayDeckInfo().Select((golfer, index) =>
                    me.isFriendCharDeckIndex(index) ? golfer : WithTalents(me.GetDeckInfo(golfer.charType, isFriendChar: false)!))],
            },
            BuffInfoList = [.. PCIBuffManager.Instance.GetBuffInfos()],
            GameRule = rule,
        };
    }

    /// <summary>
    /// Adds the golfer's talents, cards, caddie skills and costume bonuses. Some of them affect the ball or allow a club, so that others
    /// would see different strokes without them; the rest is part of the golfer's strength.
    /// </summary>
    static PLAY_DECK_INFO WithTalents(PLAY_DECK_INFO golfer)
    {
        var copy = new PLAY_DECK_INFO();
        PacketSerializer.Copy(golfer, copy);
        if (Golfers.GetCaddieInfo(golfer.caddie) is { } caddie) copy.caddieSkill = [.. caddie.skill];
        (copy.costumeRank, copy.costumeBookLevel) = Costumes.GetCostumeRanks(golfer.charType);
        foreach ((int index, CHARACTER_SKILL_INFO talent) in Golfers.GetLearnedSkills(golfer.charType).Take(copy.charSkill.Length).Index())
            copy.charSkill[index] = talent;
        Inventory.FillCards(copy);
        return copy;
    }

    /// <summary>The golfer's driving distance in metres, by which opponents are selected.</summary>
    static int GetDrivingDistance(ReplayPlayDeckInfo deck)
    {
        if (deck.DeckInfoList is not [var golfer, ..]) return 0;
        int power = Golfers.GetCharacterStat(golfer.charType)[(int)eABILITY_TYPE.POWER];
        return (int)MathF.Round(CGauge.GetPowerStatFactor(power, adjustFactor: true), 1);
    }
}
