namespace Plumefrolic;

/// <summary>
/// Texts that players write about themselves and their clan: a single short line, without characters that not everybody can see.
/// </summary>
static class ClanWords
{
    /// <summary>Masks banned words in the field, so that the player can check the result.</summary>
    /// <returns>Whether there were no banned words.</returns>
    public static bool Check(Q4InputField field, out string text)
    {
        string trimmedText = field.Content.Trim();
        text = trimmedText[..Math.Min(trimmedText.Length, NameRule.MaxIntroductionLength)];
        string filteredText = BannedWordManager.Instance.ApplyBannedWordsFilter(text);
        field.Content = filteredText;
        if (filteredText == text) return true;
        UIWindowManager.Instance?.ShowInstancePopup("CLAN_MESSAGE_22");
        return false;
    }
}
