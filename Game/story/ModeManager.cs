namespace Q4;

/// <summary>The kinds of games.</summary>
public sealed class ModeManager : Singleton<ModeManager>
{
    readonly Dictionary<GAME_MODE, Mode> mdicMode =
        BinaryParser.StartLoadData<Mode>("MODE_TABLE_data").DistinctBy(static mode => mode.mMode).ToDictionary(static mode => mode.mMode);

    /// <returns><see cref="Mode.NULL"/> for a mode that the table doesn't have.</returns>
    public Mode GetMode(GAME_MODE mode) => mdicMode.GetValueOrDefault(mode, Mode.NULL);

    /// <summary>Clears the tasks before their tables are read again.</summary>
    public void ClearQuests()
    {
        foreach (Mode mode in mdicMode.Values) mode.mQuest.Clear();
    }
}
