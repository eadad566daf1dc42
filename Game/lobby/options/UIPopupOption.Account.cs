namespace Plumefrolic;

/// <content>Who plays, and which game.</content>
public sealed partial class UIPopupOption
{
    public Q4Text m_UserTeamTxt;
    public Q4Text m_UserVexaIdTxt;
    public Q4Text m_TextServer;
    public Q4Text m_GraphicsAPI;

    /// <summary>Guests have nothing to give up.</summary>
    public SceneObject m_BtnReset;

    void ShowAccount()
    {
        LoginData login = LoginData.Instance;
        if (login.teamName.Length > 0) m_UserTeamTxt.text = login.teamName;
        else m_UserTeamTxt.TextKey = "LOBBY_GUEST";
        m_UserVexaIdTxt.text = $"{login.playerID}";
        m_TextServer.text = LoginData.GetAppVersion();
        m_GraphicsAPI.text = Window.Current is null ? "" : Window.GraphicsVersion;
        m_BtnReset.Active = CNetwork.Instance.IsConnectToGameServer() && CEngine.Instance?.IsInGameState() != true;
    }

    public void OnClickAcountReset() => UIWindowManager.Instance?.ShowAccountReset();

    public void OnClickCredit() => UIWindowManager.Instance?.ShowCreditPopup();
}
