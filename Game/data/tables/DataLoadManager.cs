namespace Plumefrolic;

/// <summary>Makes every manager load its tables once the game's content is available.</summary>
public sealed class DataLoadManager : Singleton<DataLoadManager>
{
    public bool isLoadedCompelate { get; private set; }

    protected override void OnInstance() => BannedWordManager.Instance.StartBannedWordProcess(Path.Combine(AppFolders.Data, "BannedWord"));

    /// <summary>If one manager fails, the others still load.</summary>
    public void LoadData()
    {
        if (isLoadedCompelate) return;
        List<string> missingTables = BinaryParser.MissingTables = [];
        foreach (LoadStep step in LoadSteps.All) Guard.Run(step.Manager, step.Load);
        SoundManager.Instance?.ReadLists();
        BinaryParser.MissingTables = null;
        if (missingTables.Count > 0)
            Log.Info($"Missing tables: {string.Join(", ", missingTables.Distinct(StringComparer.OrdinalIgnoreCase))}");
        isLoadedCompelate = true;
    }

    /// <summary>Discards all managers that have tables, so that the next call loads them again.</summary>
    public void ResetData()
    {
        if (!isLoadedCompelate) return;
        foreach (LoadStep step in LoadSteps.All) step.Discard();
        isLoadedCompelate = false;
    }
}
