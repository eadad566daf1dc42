namespace Plumefrolic;

/// <summary>The lobby.</summary>
public sealed partial class SceneDemo() : SceneBase("Demo")
{
    /// <summary>Whoever needs a guide on this visit has been given one.</summary>
    bool isGuided;

    /// <summary>A guide has taken the moment in which the lobby tells its news.</summary>
    bool owesNews;

    /// <summary>Nobody explains anything at present: there is time for news.</summary>
    public bool IsFree => isGuided && !Quests.IsPlayingTutorial;

    protected override void OnEnter(SceneBase oldScene)
    {
        isGuided = owesNews = false;
        base.OnEnter(oldScene);
        Vexa.CheckBlackList();
        AssetBundleRealTimeChecker content = AssetBundleRealTimeChecker.Instance;
        if (oldScene is SceneLoading && content.IsCDNCheck()) content.CheckCDNAfterLogin();
        EffectDirector.Make();
        if (UIWindowManager.Instance is not { } windows) return;
        windows.CheckDisposableMenu();
        ComeHome(windows);
        Clans.InitMember();
        windows.PreviousMenu(windows.mConditionalEnterMenuMetadata);
        windows.mConditionalEnterMenuMetadata = null;
    }

    protected override void SceneUpdateTime(float deltatime)
    {
        Quests.Update(deltatime);
        if (UIWindowManager.Instance?.CurrentMenuBase is not UIMainMenu)
        {
            owesNews = false; // coming back tells them
            return;
        }
        if (UIManager.Instance!.IsUITouchBlock) return;
        if (!isGuided)
        {
            isGuided = true;
            owesNews = Quests.CheckTutorialStartType(eStartTutorialType.LOBBY_SCENE_ENTER);
            if (!owesNews) UIMainMenu.TellNews();
        }
        else if (owesNews && IsFree && !LateNews.Waits)
        {
            owesNews = false;
            UIMainMenu.TellNews();
        }
    }

    protected override void OnExit(SceneBase? newScene) => UIWindowManager.Instance?.ForceCloseAllMenu();
}
