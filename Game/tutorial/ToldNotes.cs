namespace Plumefrolic;

/// <summary>
/// What the player has been told once, and where he has looked around. The account keeps it, so that nobody hears it all again on another
/// machine; this one keeps it too, and needs no line to know it.
/// </summary>
public static class ToldNotes
{
    const string Prefix = "told-";

    static string KeyOf(string note) => $"{Login.playerID}{note}";

    /// <summary>By which the account keeps it, on whichever machine the server runs.</summary>
    static string NameOf(string note) => Prefix + ServerFolder.NameOf(note);

    /// <summary>By which the game used to keep what guides have told.</summary>
    static string FormerKeyOf(string note) => Login.teamName + note;

    /// <summary>
    /// Whose notes these are, by a word that each new team gets: the player may have begun anew on another machine, or here, without ever
    /// hearing that it is done.
    /// </summary>
    static string TeamNote => ServerFolder.KeyOf("team");

    static IEnumerable<string> All =>
        [TeamNote, .. Story.GuideNotes, .. FirstLooks.All, .. ModeLevelChecker.LastingNotes, SingleModeEnterBtn.Note,
            .. InGameTalkMgr.Instance.LastingNotes,
        TrainingManager.GradeNote];

    /// <summary>Empty for what the player has yet to hear.</summary>
    public static string Get(string note) =>
        Settings.Current.GetString(KeyOf(note)) is { Length: > 0 } known ? known : Settings.Current.GetString(FormerKeyOf(note));

    public static void Set(string note, string value)
    {
        if (Get(note) == value) return;
        Settings.Current.Set(KeyOf(note), value);
        Tell(note, value);
    }

    public static void Forget(string note)
    {
        ForgetHere(note);
        Tell(note, "");
    }

    /// <summary>What doesn't arrive goes with the next login, and is newer than what the account keeps until then.</summary>
    static void Tell(string note, string value)
    {
        string mark = MarkOf(note);
        Settings.Current.Set(mark, value);
        DataStore.set(NameOf(note), value, result =>
        {
            if (result.isSuccess && Settings.Current.GetString(mark) == value) Settings.Current.Delete(mark);
        });
    }

    /// <summary>Stands as long as the account hasn't heard it.</summary>
    static string MarkOf(string note) => KeyOf(note) + "-untold";

    static void ForgetHere(string note)
    {
        Settings.Current.Delete(MarkOf(note));
        Settings.Current.Delete(KeyOf(note));
        Settings.Current.Delete(FormerKeyOf(note));
    }

    /// <summary>The player logs in: this machine hears what he was told on others, and the account what only this one knows.</summary>
    public static void Exchange()
    {
        long player = Login.playerID;
        DataStore.getMyData((_, kept) =>
        {
            if (kept is null || Login.playerID != player) return; // a late answer may find somebody else here
            bool wasOpen = TeamMatchManager.IsModeOpen();
            Take(kept);
            if (!wasOpen) TeamMatches.AskForSeason(); // the login has left it out
        });
    }

    internal static void Take(IReadOnlyDictionary<string, string> kept)
    {
        string[] all = [.. All.Distinct()];
        string team = kept.GetValueOrDefault(NameOf(TeamNote), "");
        // else it has lost what it knew, or is another friend's server
        bool isSomebodyNew = team != "" || Login.teamName == "" && ServerFolder.IsHome;
        if (isSomebodyNew && Get(TeamNote) != "" && Get(TeamNote) != team) FormerTeam.Forget();
        if (team == "" && Get(TeamNote) == "") Settings.Current.Set(KeyOf(TeamNote), $"{Guid.NewGuid():N}");
        foreach ((string name, string value) in kept)
        {
            // each machine used to have its own name for it
            if (!name.StartsWith(Prefix, StringComparison.Ordinal) || ServerFolder.NameOf(name) != name) continue;
            string note = Array.Find(all, note => NameOf(note) == name) ?? name[Prefix.Length..];
            if (Settings.Current.Has(MarkOf(note))) Tell(note, Get(note));
            else if (Get(note) != value) Settings.Current.Set(KeyOf(note), value); // he may have heard something newer on another machine
        }
        string[] unknown = [.. all.Where(note => !kept.ContainsKey(NameOf(note)))];
        // the account hears it now, and may hear something newer from another machine
        foreach (string note in unknown) Settings.Current.Delete(MarkOf(note));
        Dictionary<string, string> missing = unknown.Where(static note => Get(note) != "").ToDictionary(NameOf, Get);
        if (missing.Count > 0) DataStore.set(missing, static _ => { });
    }

    /// <summary>The player begins anew. The server has forgotten all of it already.</summary>
    public static void OnAccountReset()
    {
        foreach (string note in All) ForgetHere(note);
    }
}
