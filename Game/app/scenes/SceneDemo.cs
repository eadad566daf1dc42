namespace Plumefrolic;

/// <summary>The lobby.</summary>
public sealed class SceneDemo() : SceneBase("Demo")
{
    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        UIBackground.Instance?.EndScreenEffect();
        UIWindowManager.Instance?.ShowMenu(PathData.UI_PREFAB_PATH, "UI_MainMenu");
    }

    protected override void OnExit(SceneBase? newScene) => UIWindowManager.Instance?.ForceCloseAllMenu();

    /// <summary>Without the server there is no lobby: the login scene finds it again.</summary>
    public override void onNetworkClose(Interface.SESSION_TYPE type, int sendFailedType)
    {
        if (!CNetwork.Instance.DuplicateLogin) SceneLogin.FadeBack();
    }
}
