namespace Plumefrolic;

/// <summary>The lobby.</summary>
public sealed class SceneDemo() : SceneBase("Demo")
{
    bool titleSeen;

    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        UIBackground.Instance?.EndScreenEffect();
        UIMenuBase? menu = UIWindowManager.Instance?.ShowMenu(PathData.UI_PREFAB_PATH, "UI_MainMenu");
        if (menu is not null && !titleSeen) ShowTitle(menu);
    }

    /// <summary>The first time, the game's name stands before the lobby until the player touches it.</summary>
    void ShowTitle(UIMenuBase menu)
    {
        titleSeen = true;
        UIRect layer = UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.outermostMenuLayer);
        if (CEngine.ShowPrefabUI(layer, "UI_Login", PathData.UI_PREFAB_PATH, setactive: true)?.Get<UI_Login>() is not { } title) return;
        menu.IsActive = false;
        title.Show(() =>
        {
            menu.IsActive = true;
            menu.OnEnterAnimation(null);
        });
    }

    protected override void OnExit(SceneBase? newScene)
    {
        UI_Login.Instance?.Object.Destroy();
        UIWindowManager.Instance?.ForceCloseAllMenu();
    }

    /// <summary>Without the server there is no lobby: the login scene finds it again.</summary>
    public override void onNetworkClose(Interface.SESSION_TYPE type, int sendFailedType)
    {
        Log.Warn("The connection to the server is closed.");
        CSceneMgr.Instance.LoadScene("SceneLogin");
    }
}
