using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// The score card of a round. It lies over the way to the next hole, ends the round when the last one is played, and can be looked at in
/// between.
/// </summary>
public sealed partial class UIHoleResult : UIPopupBase
{
    static readonly Color Good = Color.Parse("#7FE0F5");
    static readonly Color Even = Color.Parse("#FFF0CF");
    static readonly Color Poor = Color.Parse("#8FA3A6");

    public Q4Text m_CourseName;
    public Lettering m_Result;
    public Lettering m_ResultScore;
    public UIScoreBoard m_ScoreBoard;
    public UIBirdPointBoard m_BirdPointBoard;
    public Q4Text m_BoardText;
    public SceneObject m_LoadingGround;
    public SceneObject m_ImgArrow;
    public SceneObject m_CloseBoardBtn;
    public SceneObject m_ToggleBirdPoint;

    eHOLE_RESULT_MODE m_Mode = eHOLE_RESULT_MODE.MAX;
    bool leaves;

    static RoomManager Room => RoomManager.Instance;

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        UIWindowManager.Instance?.GetPopup<UIPauseWindow>()?.OnClose();
        base.OnEnter(metadata);
        CTerrain terrain = CTerrain.Instance;
        m_CourseName.text = $"{CTextData.GetText(terrain.mCurStage.mName)} ({CEngine.Instance?.m_nRoundingIndex}/{terrain.mCurStage.HoleCount})";
        m_ScoreBoard.Init();
        m_BirdPointBoard.Init(UIScoreBoard.Shown.mRoundingRecords, terrain.mCurStage);
        ShowBoard(points: false);
        if (metadata?.Get<object>("eHOLE_RESULT_MODE") is eHOLE_RESULT_MODE mode) SetMode(mode);
    }

    public void SetMode(eHOLE_RESULT_MODE mode)
    {
        m_Mode = mode;
        leaves = false;
        bool looksUp = mode is eHOLE_RESULT_MODE.INGAME or eHOLE_RESULT_MODE.ROUND_RESULT;
        EnableBackButtonTouchClose = looksUp || mode == eHOLE_RESULT_MODE.ROUND_FINISH;
        m_CloseBoardBtn.Active = looksUp;
        m_ToggleBirdPoint.Active = mode != eHOLE_RESULT_MODE.HOLE_LOADING;
        m_ImgArrow.Active = mode == eHOLE_RESULT_MODE.ROUND_FINISH;
        m_LoadingGround.Active = mode == eHOLE_RESULT_MODE.HOLE_LOADING;
        ShowNextHole(mode == eHOLE_RESULT_MODE.HOLE_LOADING);
        ShowHeadline();
        if (mode == eHOLE_RESULT_MODE.ROUND_FINISH) SoundManager.Instance?.PlayBGMForMenuAndCourse("INGAME_RESULT", true);
    }

    /// <summary>The last hole's score; at the end that of the round.</summary>
    void ShowHeadline()
    {
        RoundingRecord records = Room.m_tMyPlayer.mRoundingRecords;
        bool ends = m_Mode is eHOLE_RESULT_MODE.ROUND_FINISH or eHOLE_RESULT_MODE.ROUND_RESULT;
        if (ends && Room.IsMatchRule)
        {
            ShowMatch();
            return;
        }
        int score = ends ? records.TotalScore : records.mRecords.GetLastHoleRecord()?.mScore ?? 0;
        m_ResultScore.Content = score == 0 ? "E" : score.ToString("+0;-0");
        m_Result.Content = ends ? "ROUND DONE!" : HoleWord(records.mRecords.GetLastHoleRecord());
        m_Result.Bottom = score < 0 ? Good : score == 0 ? Even : Poor;
    }

    /// <summary>Whoever gives up has lost, whatever the lead was.</summary>
    void ShowMatch()
    {
        eRESULT result = Room.CurGameRule!.MakeGameResult().gameResult;
        (m_Result.Content, m_Result.Bottom) = result switch
        {
            eRESULT.WINNER => ("MATCH WON!", Good),
            eRESULT.LOSE => ("MATCH LOST", Poor),
            _ => ("ALL SQUARE", Even),
        };
        int lead = Room.SingleMatchLead;
        m_ResultScore.Content = result == eRESULT.LOSE && lead >= 0 ? "" : lead == 0 ? "=" : lead.ToString("+0;-0");
    }

    static string HoleWord(Record? hole) =>
        hole is null ? "SCORE CARD" : CTextData.GetText(CUtil.ScoreKey(CUtil.GetScore(hole.mShotCount, hole.mPar))).ToUpperInvariant();

    /// <summary>The back key ends the round as the button does.</summary>
    public override bool TouchBackButtonClose()
    {
        if (m_Mode != eHOLE_RESULT_MODE.ROUND_FINISH) return true;
        OnClickNext();
        return false;
    }

    /// <summary>The strokes of all players, or what earned the own bird points.</summary>
    void ShowBoard(bool points)
    {
        m_BirdPointBoard.Object.Active = points;
        m_ScoreBoard.m_Card.Object.Active = !points;
        m_BoardText.TextKey = points ? "CARD_STROKES" : "CARD_POINTS";
    }

    public void OnClickBoard() => ShowBoard(!m_BirdPointBoard.Object.Active);

    public void OnClickClose() => OnClose();

    public void OnClickNext()
    {
        if (leaves) return;
        leaves = true;
        (CSceneMgr.Instance.CurrentScene as SceneMainGame)?.FinishRound();
        OnClose();
    }
}
