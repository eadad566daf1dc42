namespace Plumefrolic;

/// <summary>What players write about themselves and their clan: one short line, without signs that not everybody sees.</summary>
static class ClanWords
{
    /// <summary>Banned words are masked in the field, and the player may look at what is left.</summary>
    /// <returns>Whether there were none.</returns>
    public static bool Check(Q4InputField field, out string words)
    {
        string plain = field.Content.Trim();
        words = plain[..Math.Min(plain.Length, NameRule.LongestIntroduction)];
        string clean = BannedWordManager.Instance.ApplyBannedWordsFilter(words);
        field.Content = clean;
        if (clean == words) return true;
        UIWindowManager.Instance?.ShowInstancePopup("CLAN_MESSAGE_22");
        return false;
    }
}
