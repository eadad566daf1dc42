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
        GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.myHoleinCount) % Math.Max(CTerrain.Instance.CurHoleTShotPositionCount, 1)
            + 1;

    protected override void OnInstance()
    {
        builtInTutorialShotInfo1Container = BinaryParser.StartLoadData<TutorialShotData>("BUILT_IN_TUTORIAL_SHOT_TABLE_data")
            .ToDictionary(static shot => shot.tee);
        rankTableDataList = [.. BinaryParser.StartLoadData<RankTableData>("PLAY_DOWNLOAD_RANK_TABLE_data")];
        builtInTutorialScoreContainer = Read(Settings.Current.GetString(BUILT_IN_TUTORIAL_SCORE_DATA));
        for (eBuiltInTutorialHoleInScore kind = 0; kind < eBuiltInTutorialHoleInScore.max; kind++)
            builtInTutorialScoreContainer.TryAdd($"{kind}", RowOf(kind)?.score ?? 0);
    }

    /// <summary>Damaged settings count as empty.</summary>
    static Dictionary<string, int> Read(string stored)
    {
        try
        {
            return stored.Length > 0 ? JsonSerializer.Deserialize<Dictionary<string, int>>(stored) ?? [] : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    RankTableData? RowOf(eBuiltInTutorialHoleInScore kind) => rankTableDataList.Find(row => row.scoreType == kind);

    public int GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore kind) =>
        builtInTutorialScoreContainer.GetValueOrDefault($"{kind}");

    public string GetPlayerName(eBuiltInTutorialHoleInScore kind) => RowOf(kind) is { } row ? CTextData.GetText(row.nameKey) : "";

    /// <summary>Called when a ball goes in.</summary>
    public void AddBuiltInTutorialMyHoleInScore()
    {
        Set(eBuiltInTutorialHoleInScore.myHoleinCount, GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.myHoleinCount) + 1);
        int run = GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.successiveHoleIn) + 1;
        Set(eBuiltInTutorialHoleInScore.successiveHoleIn, run);
        Set(eBuiltInTutorialHoleInScore.myBest, Math.Max(run, GetBuiltInTutorialHoleInScore(eBuiltInTutorialHoleInScore.myBest)));
        Store();
    }

    /// <summary>Called when a ball stops elsewhere.</summary>
    public void ResetSuccesiveHoleInCount()
    {
        Set(eBuiltInTutorialHoleInScore.successiveHoleIn, 0);
        Store();
    }

    void Set(eBuiltInTutorialHoleInScore kind, int score) => builtInTutorialScoreContainer[$"{kind}"] = score;

    void Store() => Settings.Current.Set(BUILT_IN_TUTORIAL_SCORE_DATA, JsonSerializer.Serialize(builtInTutorialScoreContainer));
}
