namespace Plumefrolic;

/// <summary>The field for the name of a new team. The name stays for good, so it is checked before it is sent.</summary>
static class TeamNameForm
{
    public static void Open(Q4InputField field)
    {
        field.Limit = NameRule.MaxLength;
        field.DisallowEmoji(); // shows the name exactly as it will appear
        FocusInput(field);
    }

    /// <summary>Lets the player write at once.</summary>
    public static void FocusInput(Q4InputField field) => Pointers.Select(field.Object);

    public static void Send(Q4InputField field)
    {
        string name = field.Content;
        if (CUtil.NameValidateChecker(name, NameRule.MinLength, NameRule.MaxLength, out bool isValidLength, out bool isValidPattern, out _,
            () => BannedWordManager.Instance.ApplyBannedWordsFilter(name)))
        {
            Network.GAME_REQ_CREATE_TEAM_NAME(name, Golfers.m_leaderCharacter).Await();
            return;
        }
        UIWindowManager.Instance?.ShowInstancePopup(!isValidLength ? "EARLYPHASE_GENERATE_TEAMNAME_LIMIT"
            : !isValidPattern ? "EARLYPHASE_GENERATE_TEAMNAME_PROHIBITION" : "EARLYPHASE_GENERATE_TEAMNAME_NGWORD");
        FocusInput(field);
    }
}
