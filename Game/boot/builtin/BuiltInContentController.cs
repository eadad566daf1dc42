using System.Text.Json;

namespace Plumefrolic;

/// <summary>
/// The hole that new players can play while the rest of the game arrives: each ball in the cup counts, and moves the tee. It keeps their
/// scores, and those of three golfers to beat.
/// </summary>
public sealed partial class BuiltInContentController : Singleton<BuiltInContentController>
{
    const string BUILT_IN_TUTORIAL_SCORE_DATA = "BUILT_IN_TUTORIAL_SCORE_DATA";

    Dictionary<string, int> builtInTutorialScoreContainer = [];
    List<RankTableData> rankTableDataList = [];

    public enum eBuiltInTutorialHoleInScore
    {
        first,
        second,
        third,

        /// <summary>The player's longest series of holes in one.</summary>
        myBest,

        /// <summary>The current series.</summary>
        successiveHoleIn,

        /// <summary>The total number of holes in one.</summary>
        myHoleinCount,
        max,
    }

    /// <summary>Whether enough has arrived to start the game itself.</summary>
    public static bool IsPlayableAssetBundleDownloadComplete => AssetBundleManager.AssetBundleDownloadStep > eDownloadStep.none;

    /// <summary>The current tee from 1. Tees are played in order.</summary>
    public int TeeNumber =>
        GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.myHoleinCount) % Math.Max(Terrain.CurHoleTShotPositionCount, 1)
            + 1;

    protected override void OnInstance()
    {
        builtInTutorialShotInfo1Container = BinaryParser.StartLoadData<TutorialShotData>("BUILT_IN_TUTORIAL_SHOT_TABLE_data")
            .ToDictionary(static shot => shot.tee);
        rankTableDataList = [.. BinaryParser.StartLoadData<RankTableData>("PLAY_DOWNLOAD_RANK_TABLE_data")];
        builtInTutorialScoreContainer = ParseScores(Settings.Current.GetString(BUILT_IN_TUTORIAL_SCORE_DATA));
        for (eBuiltInTutorialHoleInScore scoreType = 0; scoreType < eBuiltInTutorialHoleInScore.max; scoreType++)
            builtInTutorialScoreContainer.TryAdd($"{scoreType}", FindRow(scoreType)?.score ?? 0);
    }

    /// <summary>Damaged settings count as empty.</summary>
    static Dictionary<string, int> ParseScores(string json)
    {
        try
        {
            return json.Length > 0 ? JsonSerializer.Deserialize<Dictionary<string, int>>(json) ?? [] : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    RankTableData? FindRow(eBuiltInTutorialHoleInScore scoreType) => rankTableDataList.Find(row => row.scoreType == scoreType);

    public int GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore scoreType) =>
        builtInTutorialScoreContainer.GetValueOrDefault($"{scoreType}");

    public string GetPlayerName(eBuiltInTutorialHoleInScore scoreType) =>
        FindRow(scoreType) is { } row ? CTextData.GetText(row.nameKey) : "";

    /// <summary>Called when a ball goes in.</summary>
    public void AddBuiltInTutorialMyHoleInScore()
    {
        SetScore(eBuiltInTutorialHoleInScore.myHoleinCount, GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.myHoleinCount) + 1);
        int series = GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.successiveHoleIn) + 1;
        SetScore(eBuiltInTutorialHoleInScore.successiveHoleIn, series);
        SetScore(eBuiltInTutorialHoleInScore.myBest, Math.Max(series, GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.myBest)));
        Save();
    }

    /// <summary>Called when a ball stops elsewhere.</summary>
    public void ResetSuccesiveHoleInCount()
    {
        SetScore(eBuiltInTutorialHoleInScore.successiveHoleIn, 0);
        Save();
    }

    void SetScore(eBuiltInTutorialHoleInScore scoreType, int score) => builtInTutorialScoreContainer[$"{scoreType}"] = score;

    void Save() => Settings.Current.Set(BUILT_IN_TUTORIAL_SCORE_DATA, JsonSerializer.Serialize(builtInTutorialScoreContainer));
}
