namespace Plumefrolic;

/// <summary>The lobby.</summary>
public sealed class SceneDemo() : SceneBase("Demo")
{
    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        Vexa.CheckBlackList();
        AssetBundleRealTimeChecker content = AssetBundleRealTimeChecker.Instance;
        if (oldScene is SceneLoading && content.IsCDNCheck()) content.CheckCDNAfterLogin();
        if (UIWindowManager.Instance is not { } windows) return;
        windows.CheckDisposableMenu();
        windows.PreviousMenu(windows.mConditionalEnterMenuMetadata);
        windows.mConditionalEnterMenuMetadata = null;
    }

    protected override void OnExit(SceneBase? newScene) => UIWindowManager.Instance?.ForceCloseAllMenu();

    /// <summary>Without the server there is no lobby: the login scene finds it again.</summary>
    public override void onNetworkClose(Interface.SESSION_TYPE type, int sendFailedType)
    {
        if (!CNetwork.Instance.DuplicateLogin) SceneLogin.FadeBack();
    }
}
