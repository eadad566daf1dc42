namespace Plumefrolic;

/// <summary>The lobby.</summary>
public sealed partial class SceneDemo() : SceneBase("Demo")
{
    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        Vexa.CheckBlackList();
        AssetBundleRealTimeChecker content = AssetBundleRealTimeChecker.Instance;
        if (oldScene is SceneLoading && content.IsCDNCheck()) content.CheckCDNAfterLogin();
        EffectDirector.Make();
        if (UIWindowManager.Instance is not { } windows) return;
        windows.CheckDisposableMenu();
        windows.PreviousMenu(windows.mConditionalEnterMenuMetadata);
        windows.mConditionalEnterMenuMetadata = null;
    }

    protected override void OnExit(SceneBase? newScene) => UIWindowManager.Instance?.ForceCloseAllMenu();
}
