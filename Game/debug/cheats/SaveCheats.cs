namespace Plumefrolic;

/// <summary>What the device remembers of the player, for testers who want to begin anew.</summary>
static class SaveCheats
{
    [CheatMenu("Cheat/Save/Names")]
    static void ListNames() => Log.Info(string.Join(", ", LocalSaveManager.GetAllName().Order(StringComparer.Ordinal)));

    /// <summary>What the running game remembers is saved again, so it is done before that mode is entered.</summary>
    [CheatMenu("Cheat/Save/Delete", Help = "A name from the list")]
    static void Delete(string name)
    {
        if (!LocalSaveManager.Instance.Delete(name)) throw new ArgumentException($"There is no {name}.");
    }
}
