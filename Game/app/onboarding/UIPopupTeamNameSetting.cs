namespace Plumefrolic;

/// <summary>Names the player's team. The name stays for good, so it is checked before it is sent.</summary>
public sealed class UIPopupTeamNameSetting : UIPopupBase
{
    public Q4InputField inputField;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        inputField.Limit = NameRule.Longest;
        inputField.KeepPlain(); // the player sees what the team will be called
        AskAgain();
    }

    /// <summary>Lets the player write at once.</summary>
    public void AskAgain() => Pointers.Select(inputField.Object);

    public void OnClickConfirm()
    {
        string name = inputField.Content;
        if (CUtil.NameValidateChecker(name, NameRule.Shortest, NameRule.Longest, out bool isValidLength, out bool isValidPattern, out _,
            () => BannedWordManager.Instance.ApplyBannedWordsFilter(name)))
        {
            Network.GAME_REQ_CREATE_TEAM_NAME(name, Golfers.m_leaderCharacter).Await();
            return;
        }
        UIWindowManager.Instance?.ShowInstancePopup(!isValidLength ? "EARLYPHASE_GENERATE_TEAMNAME_LIMIT"
            : !isValidPattern ? "EARLYPHASE_GENERATE_TEAMNAME_PROHIBITION" : "EARLYPHASE_GENERATE_TEAMNAME_NGWORD");
        AskAgain();
    }

    void OnClickClose() => OnClose();
}
