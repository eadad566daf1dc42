namespace Plumefrolic;

/// <summary>Restarts the game with a new team. To confirm, the player must type a word.</summary>
public sealed class UIPopupResetAccount : UIPopupBase
{
    public Q4InputField m_inputCode;

    public void OnClickConfirm()
    {
        string typed = m_inputCode.Content;
        if (typed.Equals(ResetWord.Word, StringComparison.OrdinalIgnoreCase)) Network.GAME_REQ_ACCOUNT_RESET(deletesAccount: false).Await();
        else UIWindowManager.Instance?.ShowInstancePopup(typed == "" ? "ACCOUNT_RESET_FAIL_NOINPUT" : "ACCOUNT_RESET_FAIL_NOT_MATCHING");
    }

    public void OnClickClose() => OnClose();
}
