namespace Plumefrolic;

/// <summary>The difficulty of a hole: its wind, cups and tees.</summary>
public sealed class CCourseDifficulty
{
    [ExcelKey("IDX")] public int nIndex;
    [ExcelKey("WINDDIRECTION_MIN")] public float fWindDirectionMin;
    [ExcelKey("WINDDIRECTION_MAX")] public float fWindDirectionMax;
    [ExcelKey("WINDSPEED_MIN")] public float fWindSpeedMin;
    [ExcelKey("WINDSPEED_MAX")] public float fWindSpeedMax;
    [ExcelKey("HOLECUP_DUMMY_MIN")] public int nHolecupDummyMin;
    [ExcelKey("HOLECUP_DUMMY_MAX")] public int nHolecupDummyMax;
    [ExcelKey("HOLECUP_SIZE")] public float fHolecupSize;
    [ExcelKey("TSHOT_DUMMY_MIN")] public int nTShotDummyMin;
    [ExcelKey("TSHOT_DUMMY_MAX")] public int nTShotDummyMax;

    public string WindText => CTextData.GetTextFormat("PLAY_QUEST_WIND",
        MathF.Round(DistanceUnits.GetDistance(fWindSpeedMin)), DistanceUnits.GetWindSpeedString(fWindSpeedMax));

    /// <summary>A random cup among those that this difficulty allows.</summary>
    public int GetRandomHoleCupIndex() => nHolecupDummyMin <= 0 || nHolecupDummyMin >= nHolecupDummyMax
        ? 1 : RandomSource.Shared.Range(nHolecupDummyMin, nHolecupDummyMax + 1);
}
