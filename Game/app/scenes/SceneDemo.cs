namespace Plumefrolic;

/// <summary>The lobby.</summary>
public sealed partial class SceneDemo() : SceneBase("Demo")
{
    /// <summary>Whoever needs a guide on this visit has been given one.</summary>
    bool isGuided;

    /// <summary>Nobody explains anything at present: there is time for news.</summary>
    public bool IsFree => isGuided && !QuestManager.Instance.IsPlayingTutorial;

    protected override void OnEnter(SceneBase oldScene)
    {
        isGuided = false;
        base.OnEnter(oldScene);
        Vexa.CheckBlackList();
        AssetBundleRealTimeChecker content = AssetBundleRealTimeChecker.Instance;
        if (oldScene is SceneLoading && content.IsCDNCheck()) content.CheckCDNAfterLogin();
        EffectDirector.Make();
        if (UIWindowManager.Instance is not { } windows) return;
        windows.CheckDisposableMenu();
        ComeHome(windows);
        Q4.ClanManager.Instance.InitMember();
        windows.PreviousMenu(windows.mConditionalEnterMenuMetadata);
        windows.mConditionalEnterMenuMetadata = null;
    }

    protected override void SceneUpdateTime(float deltatime)
    {
        QuestManager.Instance.Update(deltatime);
        if (isGuided || UIWindowManager.Instance?.CurrentMenuBase is not UIMainMenu || UIManager.Instance!.IsUITouchBlock) return;
        isGuided = true;
        if (!QuestManager.Instance.CheckTutorialStartType(eStartTutorialType.LOBBY_SCENE_ENTER)) UIMainMenu.TellNews();
    }

    protected override void OnExit(SceneBase? newScene) => UIWindowManager.Instance?.ForceCloseAllMenu();
}
