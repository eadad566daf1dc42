namespace Plumefrolic;

/// <summary>
/// What the player has been told once, and which places have been visited. It is stored in the account, so that nothing is repeated on
/// another device, and also on this device, so that no connection is needed to know it.
/// </summary>
public static class AccountNotes
{
    const string Prefix = "told-";

    static string GetLocalKey(string note) => $"{Login.playerID}{note}";

    /// <summary>The name of a note in the account, which is the same on all devices.</summary>
    static string GetAccountKey(string note) => Prefix + ServerFolder.GetSettingName(note);

    /// <summary>The key under which earlier versions of the game have stored the notes of guides.</summary>
    static string GetLegacyKey(string note) => Login.teamName + note;

    /// <summary>
    /// The note with a value that each new team gets. It shows whether the player has started over, which may have happened on another
    /// device, or here without an answer.
    /// </summary>
    static string TeamNote => ServerFolder.GetSettingKey("team");

    static IEnumerable<string> AllNotes =>
        [TeamNote, .. Story.GuideNotes, .. FirstVisits.All, .. ModeLevelChecker.UnlockNotes, SingleModeEnterBtn.UnlockNote,
            .. InGameTalkMgr.Instance.TalkNotes,
        TrainingManager.SeenGradeKey];

    /// <summary>Empty if the player hasn't been told yet.</summary>
    public static string Get(string note) =>
        Settings.Current.GetString(GetLocalKey(note)) is { Length: > 0 } value ? value : Settings.Current.GetString(GetLegacyKey(note));

    public static void Set(string note, string value)
    {
        if (Get(note) == value) return;
        Settings.Current.Set(GetLocalKey(note), value);
        Send(note, value);
    }

    public static void Delete(string note)
    {
        DeleteLocal(note);
        Send(note, "");
    }

    /// <summary>
    /// Sends a note to the account. If that fails, it is repeated at the next login, and replaces the account's older value.
    /// </summary>
    static void Send(string note, string value)
    {
        string pendingKey = GetPendingKey(note);
        Settings.Current.Set(pendingKey, value);
        DataStore.set(GetAccountKey(note), value, result =>
        {
            if (result.isSuccess && Settings.Current.GetString(pendingKey) == value) Settings.Current.Delete(pendingKey);
        });
    }

    /// <summary>The key that exists while the account hasn't received a note.</summary>
    static string GetPendingKey(string note) => GetLocalKey(note) + "-untold";

    static void DeleteLocal(string note)
    {
        Settings.Current.Delete(GetPendingKey(note));
        Settings.Current.Delete(GetLocalKey(note));
        Settings.Current.Delete(GetLegacyKey(note));
    }

    /// <summary>Synchronises the notes of this device and of the account after a login.</summary>
    public static void Synchronize()
    {
        long player = Login.playerID;
        DataStore.getMyData((_, accountNotes) =>
        {
            if (accountNotes is null || Login.playerID != player) return; // another player may have logged in since
            bool wasOpen = TeamMatchManager.IsModeOpen();
            Merge(accountNotes);
            if (!wasOpen) TeamMatches.RequestSeason(); // the login has skipped it
        });
    }

    internal static void Merge(IReadOnlyDictionary<string, string> accountNotes)
    {
        string[] knownNotes = [.. AllNotes.Distinct()];
        string accountTeam = accountNotes.GetValueOrDefault(GetAccountKey(TeamNote), "");
        // otherwise the account has lost its data, or this is another friend's server
        bool hasTeamChanged = accountTeam != "" || Login.teamName == "" && ServerFolder.IsLocalServer;
        if (hasTeamChanged && Get(TeamNote) != "" && Get(TeamNote) != accountTeam) LocalAccountData.Clear();
        if (accountTeam == "" && Get(TeamNote) == "") Settings.Current.Set(GetLocalKey(TeamNote), $"{Guid.NewGuid():N}");
        foreach ((string name, string value) in accountNotes)
        {
            // earlier versions used a different name on each device
            if (!name.StartsWith(Prefix, StringComparison.Ordinal) || ServerFolder.GetSettingName(name) != name) continue;
            string note = Array.Find(knownNotes, note => GetAccountKey(note) == name) ?? name[Prefix.Length..];
            if (Settings.Current.Has(GetPendingKey(note))) Send(note, Get(note));
            else if (Get(note) != value) Settings.Current.Set(GetLocalKey(note), value); // the value from another device may be newer
        }
        string[] missingNotes = [.. knownNotes.Where(note => !accountNotes.ContainsKey(GetAccountKey(note)))];
        // these are sent below, and must not replace newer values from other devices later
        foreach (string note in missingNotes) Settings.Current.Delete(GetPendingKey(note));
        Dictionary<string, string> valuesToSend = missingNotes.Where(static note => Get(note) != "").ToDictionary(GetAccountKey, Get);
        if (valuesToSend.Count > 0) DataStore.set(valuesToSend, static _ => { });
    }

    /// <summary>Forgets all notes when the player starts over. The server has already done so.</summary>
    public static void OnAccountReset()
    {
        foreach (string note in AllNotes) DeleteLocal(note);
    }
}
