using NetMessage;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>Ends matches: who has won, by how much, and what it has brought.</summary>
public sealed class UIRoundResultMatch : UIRoundResultBase
{
    public SceneObject m_RoundResultBoard;
    public SceneObject m_ImgWin;
    public SceneObject m_ImgLose;
    public SceneObject m_ImgDraw;
    public Q4Text m_RoundScoreName;
    public Lettering m_RoundScoreText;
    public UIResultRewardPanelInfo m_RewardRoot;

    eRESULT m_Result;

    public override void Init() => m_Result = Room.CurGameRule!.MakeGameResult().gameResult;

    public override void ReceiveRewardItemData(IReadOnlyList<ITEM_INFO> itemInfoList, IReadOnlyList<List<ITEM_INFO>> fieldBoxRewards)
    {
        ITEM_INFO[] found = [.. fieldBoxRewards.SelectMany(static box => box)];
        m_RewardRoot.ReceiveReward([.. itemInfoList, .. found], found.Length, teamActivityPoint: 0);
    }

    protected override void PayRest() => m_RewardRoot.PayRest();

    public override void StartUI()
    {
        m_RoundResultBoard.Active = false;
        base.StartUI();
    }

    protected override void ShowResult()
    {
        m_ImgWin.Active = m_Result == eRESULT.WINNER;
        m_ImgLose.Active = m_Result == eRESULT.LOSE;
        m_ImgDraw.Active = !m_ImgWin.Active && !m_ImgLose.Active;
        if (!m_ImgDraw.Active) SoundManager.Instance?.PlayGameSE(m_ImgWin.Active ? "SE_Play_Result_Win" : "SE_Play_Result_Lose", 1f);
        ShowScore(Room.m_tMyPlayer.mRoundingRecords);
        m_RoundResultBoard.Active = uiCharacterExpInfo.Object.Active = true;
        m_RewardRoot.SetUI();
        uiCharacterExpInfo.StartRoutine(uiCharacterExpInfo.SetUIIngame(this, delaySlot: 0f));
        uiRoundResultComplete.SetUI(true);
    }

    void ShowScore(RoundingRecord round) => (m_RoundScoreName.TextKey, m_RoundScoreText.Content) = Room.IsMatchRule
        ? ("MATCH_LEAD", MatchModeManager.GetLeadText(round.TotalMatchHoleRecord))
        : ("HUD_SCORE", CUtil.GetParText(round.TotalScore));

    /// <summary>Before the result is known, there is nothing to leave.</summary>
    public override void SetTouchBackButtonProcess()
    {
        if (m_RoundResultBoard.Active) uiRoundResultComplete.NextButton();
    }
}
