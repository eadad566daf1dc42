namespace Plumefrolic;

/// <summary>Deletes saved data of the player, for testers who want to start afresh.</summary>
static class SaveCheats
{
    [CheatMenu("Cheat/Save/Names")]
    static void ListNames() => Log.Info(string.Join(", ", LocalSaveManager.GetAllName().Order(StringComparer.Ordinal)));

    /// <summary>The running game saves its state again, so delete it before entering the mode it belongs to.</summary>
    [CheatMenu("Cheat/Save/Delete", Help = "A name from the list")]
    static void Delete(string name)
    {
        if (!LocalSaveManager.Instance.Delete(name)) throw new ArgumentException($"There is no {name}.");
    }
}
