namespace Plumefrolic;

/// <summary>Begins anew with another team, or deletes the account, if the player really means it: he has to write it.</summary>
public sealed class UIPopupResetAccount : UIPopupBase
{
    public Q4InputField m_inputCode;

    /// <summary>Nothing is to be left of the player.</summary>
    public bool m_IsFarewell;

    public void OnClickConfirm()
    {
        string typed = m_inputCode.Content;
        if (typed.Equals(ResetWord.Word, StringComparison.OrdinalIgnoreCase)) Network.GAME_REQ_ACCOUNT_RESET(m_IsFarewell).Await();
        else UIWindowManager.Instance?.ShowInstancePopup(typed == "" ? "ACCOUNT_RESET_FAIL_NOINPUT" : "ACCOUNT_RESET_FAIL_NOT_MATCHING");
    }

    public void OnClickDelete()
    {
        OnClose();
        UIWindowManager.Instance?.ShowAccountFarewell();
    }

    public void OnClickClose() => OnClose();
}
