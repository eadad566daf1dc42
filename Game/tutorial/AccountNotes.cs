namespace Plumefrolic;

/// <summary>
/// What the player has been told once, and which places have been visited. It is stored in the account, so that nothing is repeated on
/// another device, and also on this device, so that no connection is needed to know it.
/// </summary>
public static class AccountNotes
{
    const string Prefix = "told-";

    static string KeyOf(string note) => $"{Login.playerID}{note}";

    /// <summary>The name of a note in the account, which is the same on all devices.</summary>
    static string NameOf(string note) => Prefix + ServerFolder.NameOf(note);

    /// <summary>The key under which earlier versions of the game have stored the notes of guides.</summary>
    static string LegacyKeyOf(string note) => Login.teamName + note;

    /// <summary>
    /// The note with a value that each new team gets. It shows whether the player has started over, which may have happened on another
    /// device, or here without an answer.
    /// </summary>
    static string TeamNote => ServerFolder.KeyOf("team");

    static IEnumerable<string> All =>
        [TeamNote, .. Story.GuideNotes, .. FirstVisits.All, .. ModeLevelChecker.PermanentNotes, SingleModeEnterBtn.Note,
            .. InGameTalkMgr.Instance.PermanentNotes,
        TrainingManager.SeenGradeKey];

    /// <summary>Empty if the player hasn't been told yet.</summary>
    public static string Get(string note) =>
        Settings.Current.GetString(KeyOf(note)) is { Length: > 0 } known ? known : Settings.Current.GetString(LegacyKeyOf(note));

    public static void Set(string note, string value)
    {
        if (Get(note) == value) return;
        Settings.Current.Set(KeyOf(note), value);
        Tell(note, value);
    }

    public static void Forget(string note)
    {
        DeleteLocal(note);
        Tell(note, "");
    }

    /// <summary>
    /// Sends a note to the account. If that fails, it is repeated at the next login, and replaces the account's older value.
    /// </summary>
    static void Tell(string note, string value)
    {
        string mark = PendingKeyOf(note);
        Settings.Current.Set(mark, value);
        DataStore.set(NameOf(note), value, result =>
        {
            if (result.isSuccess && Settings.Current.GetString(mark) == value) Settings.Current.Delete(mark);
        });
    }

    /// <summary>The key that exists while the account hasn't received a note.</summary>
    static string PendingKeyOf(string note) => KeyOf(note) + "-untold";

    static void DeleteLocal(string note)
    {
        Settings.Current.Delete(PendingKeyOf(note));
        Settings.Current.Delete(KeyOf(note));
        Settings.Current.Delete(LegacyKeyOf(note));
    }

    /// <summary>Synchronises the notes of this device and of the account after a login.</summary>
    public static void Exchange()
    {
        long player = Login.playerID;
        DataStore.getMyData((_, kept) =>
        {
            if (kept is null || Login.playerID != player) return; // another player may have logged in since
            bool wasOpen = TeamMatchManager.IsModeOpen();
            Take(kept);
            if (!wasOpen) TeamMatches.AskForSeason(); // the login has skipped it
        });
    }

    internal static void Take(IReadOnlyDictionary<string, string> kept)
    {
        string[] all = [.. All.Distinct()];
        string team = kept.GetValueOrDefault(NameOf(TeamNote), "");
        // otherwise the account has lost its data, or this is another friend's server
        bool isSomebodyNew = team != "" || Login.teamName == "" && ServerFolder.IsLocalServer;
        if (isSomebodyNew && Get(TeamNote) != "" && Get(TeamNote) != team) LocalAccountData.Forget();
        if (team == "" && Get(TeamNote) == "") Settings.Current.Set(KeyOf(TeamNote), $"{Guid.NewGuid():N}");
        foreach ((string name, string value) in kept)
        {
            // earlier versions used a different name on each device
            if (!name.StartsWith(Prefix, StringComparison.Ordinal) || ServerFolder.NameOf(name) != name) continue;
            string note = Array.Find(all, note => NameOf(note) == name) ?? name[Prefix.Length..];
            if (Settings.Current.Has(PendingKeyOf(note))) Tell(note, Get(note));
            else if (Get(note) != value) Settings.Current.Set(KeyOf(note), value); // the value from another device may be newer
        }
        string[] unknown = [.. all.Where(note => !kept.ContainsKey(NameOf(note)))];
        // these are sent below, and must not replace newer values from other devices later
        foreach (string note in unknown) Settings.Current.Delete(PendingKeyOf(note));
        Dictionary<string, string> missing = unknown.Where(static note => Get(note) != "").ToDictionary(NameOf, Get);
        if (missing.Count > 0) DataStore.set(missing, static _ => { });
    }

    /// <summary>Forgets all notes when the player starts over. The server has already done so.</summary>
    public static void OnAccountReset()
    {
        foreach (string note in All) DeleteLocal(note);
    }
}
