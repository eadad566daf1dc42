namespace Plumefrolic;

/// <summary>
/// Texts that players write about themselves and their clan: a single short line, without characters that not everybody can see.
/// </summary>
static class ClanWords
{
    /// <summary>Masks banned words in the field, so that the player can check the result.</summary>
    /// <returns>Whether there were no banned words.</returns>
    public static bool Check(Q4InputField field, out string words)
    {
        string plain = field.Content.Trim();
        words = plain[..Math.Min(plain.Length, NameRule.MaxIntroductionLength)];
        string clean = BannedWordManager.Instance.ApplyBannedWordsFilter(words);
        field.Content = clean;
        if (clean == words) return true;
        UIWindowManager.Instance?.ShowInstancePopup("CLAN_MESSAGE_22");
        return false;
    }
}
