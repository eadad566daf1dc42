namespace Plumefrolic;

/// <summary>Creates the play-off hole of an opponent's round. It isn't recorded: its only shot is planned when it is played.</summary>
public static class ExtraHoleMaker
{
    /// <summary>The number of closer places, from which beginners start.</summary>
    const int NearPlaces = 2;

    /// <param name="turn">The hole's index in the round, starting at 0.</param>
    public static ReplayHoleData Make(CStage stage, Hole hole, int turn)
    {
        var made = new ReplayHoleData { HoleId = hole.mID };
        made.HoleRecord.mPar = hole.mPar;
        made.PlayerDeckInfo.DeckInfoList.Add(new PLAY_DECK_INFO());
        made.HoleLoadingInfo.holeArrayIndex = (byte)turn;
        if (stage.GetDifficulty(Math.Max((int)stage.GetHoleIndexByID(hole.mID), 1)) is { } usual)
            SetConditions(made.HoleLoadingInfo, usual);
        made.ExtraTimeHoleInfo = DrawPlace(hole);
        return made;
    }

    /// <summary>Draws the place where the play-off starts; a short hole starts on its tee.</summary>
    public static sGAME_NOT_EXTRA_TIME_HOLE_INFO DrawPlace(Hole hole)
    {
        if (hole.mPar <= 3) return new();
        bool beginner = Room.m_tMyPlayer.grade <= eMATCH_GRADE.BRONZE;
        return new()
        {
            extraTimeStartShotPos = (byte)RandomSource.Shared.Range(1, (beginner ? NearPlaces : CConst.MAX_EXTRAHOLEPOS_COUNT) + 1),
            startShotCnt = GameRuleMatch.GetSkippedStrokes(hole),
        };
    }

    static void SetConditions(sGAME_NOT_GAME_HOLE_LOADING loading, CCourseDifficulty usual)
    {
        RandomSource random = RandomSource.Shared;
        loading.envWindPower = CUtil.GetRandomWind(usual.fWindSpeedMin, usual.fWindSpeedMax, false, random);
        loading.envWindDirection = (short)random.Range(usual.fWindDirectionMin, usual.fWindDirectionMax);
        (int first, int last) = (usual.nHolecupDummyMin, usual.nHolecupDummyMax);
        if (first >= 1 && first <= last)
            loading.envHolecupIndex = (byte)Math.Clamp(random.Range(first, last + 1), 1, CConst.MAX_HOLECUP_COUNT);
    }
}
