namespace Plumefrolic;

/// <summary>Begins anew with another team, if the player really means it: he has to write it.</summary>
public sealed class UIPopupResetAccount : UIPopupBase
{
    public Q4InputField m_inputCode;

    public void OnClickConfirm()
    {
        string typed = m_inputCode.Content;
        if (typed.Equals(ResetWord.Word, StringComparison.OrdinalIgnoreCase)) Network.GAME_REQ_ACCOUNT_RESET(isFarewell: false).Await();
        else UIWindowManager.Instance?.ShowInstancePopup(typed == "" ? "ACCOUNT_RESET_FAIL_NOINPUT" : "ACCOUNT_RESET_FAIL_NOT_MATCHING");
    }

    public void OnClickClose() => OnClose();
}
