namespace Plumefrolic;

/// <summary>
/// How a round stands. The card lies over the way to the next hole, ends the round when the last one is played, and can be looked at in
/// between.
/// </summary>
public abstract class UIHoleResultBase : UIPopupBase
{
    protected static readonly Color Good = Color.Parse("#7FE0F5");
    protected static readonly Color Even = Color.Parse("#FFF0CF");
    protected static readonly Color Poor = Color.Parse("#8FA3A6");

    public Q4Text m_CourseName;
    public Lettering m_Result;
    public SceneObject m_LoadingGround;
    public Image m_LoadingMap;
    public SceneObject m_ImgArrow;
    public Q4Text m_NextTimeText;
    public SceneObject m_CloseBoardBtn;
    public UIBirdPointBoard m_BirdPointBoard;
    public Q4Text m_BoardText;
    public SceneObject m_ToggleBirdPoint;
    public UINextHole m_NextHole;

    bool leaves;
    int shown;

    protected eHOLE_RESULT_MODE m_Mode { get; private set; } = eHOLE_RESULT_MODE.MAX;

    /// <summary>There is nothing more to play.</summary>
    protected bool IsEnd => m_Mode is eHOLE_RESULT_MODE.ROUND_FINISH or eHOLE_RESULT_MODE.ROUND_RESULT;

    /// <summary>What the bird points share their place with, each with the key of its name. The first one is seen first.</summary>
    protected abstract IReadOnlyList<(SceneObject Board, string Name)> Cards { get; }

    static CStage Stage => CTerrain.Instance.mCurStage;

    /// <summary>In the league with the game's name.</summary>
    static string StageTitle
    {
        get
        {
            string stage = $"{CTextData.GetText(Stage.mName)} ({CEngine.Instance?.m_nRoundingIndex}/{Stage.HoleCount})";
            return Room.IsSingleLeagueGame && League.GetCurrentSingleLeagueGame() is { game_name: not "" } game
                ? $"{CTextData.GetText(game.game_name)}: {stage}" : stage;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        UIWindowManager.Instance?.GetPopup<UIPauseWindow>()?.OnClose();
        base.OnEnter(metadata);
        m_BirdPointBoard.Init(UIScoreBoard.Shown, Stage);
        m_CourseName.text = StageTitle;
        Fill();
        ShowBoard(0);
        if (metadata?.Get<object>("eHOLE_RESULT_MODE") is eHOLE_RESULT_MODE mode) SetMode(mode);
    }

    protected abstract void Fill();

    public virtual void SetMode(eHOLE_RESULT_MODE mode)
    {
        m_Mode = mode;
        leaves = false;
        bool looksUp = mode is eHOLE_RESULT_MODE.INGAME or eHOLE_RESULT_MODE.ROUND_RESULT;
        EnableBackButtonTouchClose = looksUp || mode == eHOLE_RESULT_MODE.ROUND_FINISH;
        m_CloseBoardBtn.Active = looksUp;
        m_ImgArrow.Active = mode == eHOLE_RESULT_MODE.ROUND_FINISH;
        m_LoadingGround.Active = mode == eHOLE_RESULT_MODE.HOLE_LOADING;
        if (m_LoadingGround.Active && CTerrain.Instance.mCurHole is { } next)
            UIUtil.ChangeSprite(PathData.IMAGE_MINIMAP_PATH, next.mMiniMapImg, m_LoadingMap);
        m_ToggleBirdPoint.Active = mode != eHOLE_RESULT_MODE.HOLE_LOADING;
        m_NextTimeText.Object.Active = false;
        if (mode != eHOLE_RESULT_MODE.ROUND_FINISH) return;
        Quests.CheckTutorialStartType(eStartTutorialType.ROUND_FINISH);
        SoundManager.Instance?.PlayBGMForMenuAndCourse("INGAME_RESULT", true);
        if (AutoNext.Applies) StartRoutine(AutoNext.CountDown(m_NextTimeText, NextButton));
    }

    /// <summary>How the round stands or, behind all cards, what earned the own bird points. The button names the next one.</summary>
    void ShowBoard(int index)
    {
        shown = index;
        for (int i = 0; i < Cards.Count; i++) Cards[i].Board.Active = i == index;
        m_BirdPointBoard.Object.Active = index == Cards.Count;
        m_BoardText.TextKey = index + 1 == Cards.Count ? "CARD_POINTS" : Cards[(index + 1) % (Cards.Count + 1)].Name;
    }

    public void ToggleBoard() => ShowBoard((shown + 1) % (Cards.Count + 1));

    /// <summary>The back key ends the round as the button does.</summary>
    public override bool TouchBackButtonClose()
    {
        if (m_Mode != eHOLE_RESULT_MODE.ROUND_FINISH) return true;
        NextButton();
        return false;
    }

    public void ClosePopup() => OnClose();

    public void NextButton()
    {
        if (leaves) return;
        leaves = true;
        if (Room.IsObserverMode) UIRoundResultComplete.LeaveRound(); // a watcher has no result
        else (CSceneMgr.Instance.CurrentScene as SceneMainGame)?.FinishRound();
        OnClose();
    }
}
