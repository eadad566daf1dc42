namespace Plumefrolic;

/// <summary>
/// Where a tour or season has ended for the player, while he is being paid for it. If that answer gets lost, the prizes come with the next
/// login, and this tells him the place at his next visit.
/// </summary>
public sealed class UnheardPlace
{
    public long Season;
    public string Word = "";

    static string NameOf(eMENU_MODE mode) => $"UnheardPlace_{mode}";

    public static void Keep(eMENU_MODE mode, long season, string word) =>
        Saves.Save(NameOf(mode), new UnheardPlace { Season = season, Word = word });

    /// <summary>The player has been told, or isn't paid yet.</summary>
    public static void Forget(eMENU_MODE mode) => Saves.Delete(NameOf(mode));

    /// <param name="unpaid">The season whose prizes still wait: the server has never heard that they were asked for.</param>
    public static void Tell(eMENU_MODE mode, long unpaid)
    {
        if (Saves.Load<UnheardPlace>(NameOf(mode)) is not { } kept) return;
        Forget(mode);
        if (kept.Season != unpaid) UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("PRIZES_UNHEARD", kept.Word));
    }

    public static void OnAccountReset()
    {
        foreach (eMENU_MODE mode in (ReadOnlySpan<eMENU_MODE>)[eMENU_MODE.TOUR_MODE, eMENU_MODE.TOUR_OPEN_INVITATIONAL,
            eMENU_MODE.TEAMMATCH_MAIN]) Forget(mode);
    }
}
