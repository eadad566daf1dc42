namespace Plumefrolic;

/// <summary>
/// The Great Lark's nest, in which precious boxes land. If more boxes are bought in the result window, they land there without leaving and
/// entering the nest again.
/// </summary>
public sealed class SceneGachaDirection() : SceneAddtiveBase("Gacha_BGScene02")
{
    const string TOUCH_BLOCK_KEY = "GachaDirection";

    BoxPrizes prizes;
    UIGachaDirection? m_GachaDirection;

    /// <summary>The sun of the scene below lights the box.</summary>
    protected override bool HidesPreScene => false;

    public static void Open(BoxPrizes prizes)
    {
        CSceneMgr scenes = CSceneMgr.Instance;
        SceneGachaDirection scene = scenes.GetAddtiveBase<SceneGachaDirection>(nameof(SceneGachaDirection))!;
        scene.prizes = prizes;
        if (scene.IsLoadedComplete)
        {
            scene.OnRetry();
            return;
        }
        UIManager.Instance?.AddUITouchBlock(TOUCH_BLOCK_KEY);
        scenes.LoadSceneAddtive(nameof(SceneGachaDirection));
    }

    public override void OnEnter()
    {
        base.OnEnter();
        m_GachaDirection = UIWindowManager.Instance?.ShowGachaDirection(PathData.UI_PREFAB_PATH, new Metadata { { "prizes", prizes } },
            UIWindowBase.EnumUIWindowType.menuPopup) as UIGachaDirection;
        UIManager.Instance?.RemoveUITouchBlock(TOUCH_BLOCK_KEY);
    }

    void OnRetry() => m_GachaDirection!.OnStartPlay(prizes);
}
