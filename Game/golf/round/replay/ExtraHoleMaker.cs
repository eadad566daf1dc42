namespace Plumefrolic;

/// <summary>Creates the play-off hole of an opponent's round. It isn't recorded: its only shot is planned when it is played.</summary>
public static class ExtraHoleMaker
{
    /// <summary>The number of closer places, from which beginners start.</summary>
    const int NearStartCount = 2;

    /// <param name="holeIndex">The hole's index in the round, starting at 0.</param>
    public static ReplayHoleData Create(CStage stage, Hole hole, int holeIndex)
    {
        var holeData = new ReplayHoleData { HoleId = hole.mID };
        holeData.HoleRecord.mPar = hole.mPar;
        holeData.PlayerDeckInfo.DeckInfoList.Add(new PLAY_DECK_INFO());
        holeData.HoleLoadingInfo.holeArrayIndex = (byte)holeIndex;
        if (stage.GetDifficulty(Math.Max((int)stage.GetHoleIndexByID(hole.mID), 1)) is { } difficulty)
            SetConditions(holeData.HoleLoadingInfo, difficulty);
        holeData.ExtraTimeHoleInfo = DrawStart(hole);
        return holeData;
    }

    /// <summary>Draws the place where the play-off starts; a short hole starts on its tee.</summary>
    public static sGAME_NOT_EXTRA_TIME_HOLE_INFO DrawStart(Hole hole)
    {
        if (hole.mPar <= 3) return new();
        bool isBeginner = Room.m_tMyPlayer.grade <= eMATCH_GRADE.BRONZE;
        return new()
        {
            extraTimeStartShotPos = (byte)RandomSource.Shared.Range(1, (isBeginner ? NearStartCount : CConst.MAX_EXTRAHOLEPOS_COUNT) + 1),
            startShotCnt = GameRuleMatch.GetSkippedStrokes(hole),
        };
    }

    static void SetConditions(sGAME_NOT_GAME_HOLE_LOADING loading, CCourseDifficulty difficulty)
    {
        RandomSource random = RandomSource.Shared;
        loading.envWindPower = CUtil.GetRandomWind(difficulty.fWindSpeedMin, difficulty.fWindSpeedMax, false, random);
        loading.envWindDirection = (short)random.Range(difficulty.fWindDirectionMin, difficulty.fWindDirectionMax);
        (int first, int last) = (difficulty.nHolecupDummyMin, difficulty.nHolecupDummyMax);
        if (first >= 1 && first <= last)
            loading.envHolecupIndex = (byte)Math.Clamp(random.Range(first, last + 1), 1, CConst.MAX_HOLECUP_COUNT);
    }
}
