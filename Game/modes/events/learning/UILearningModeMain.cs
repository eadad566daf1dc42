namespace Plumefrolic;

/// <summary>The Trick Yard: what is offered now, and the chosen trick with its levels.</summary>
public sealed class UILearningModeMain : UIMenuBase
{
    public UILearningModeCellView m_CellTemplate;
    public UILearningModeMainBoard m_MainBoard;
    public SceneObject m_LockObj;

    List<UILearningModeCellView> cells = [];
    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        Tricks.ClearTicker();
        Initalize();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Initalize();
    }

    /// <summary>Something has opened or closed, or tries were bought.</summary>
    public void Initalize()
    {
        IReadOnlyList<LearningModeTable> offered = Tricks.GetOfferedTricks();
        cells = UIUtil.CreateGameObject<UILearningModeCellView>(m_CellTemplate.Object, offered.Count);
        for (int i = 0; i < cells.Count; i++) cells[i].SetData(offered[i], SetMode);
        m_LockObj.Active = offered.Count == 0;
        m_MainBoard.Object.Active = offered.Count > 0;
        if (offered.Count > 0) SetMode(offered.FirstOrDefault(trick => trick == Tricks.CurrentModeTable) ?? offered[0]);
    }

    void SetMode(LearningModeTable trick)
    {
        Tricks.CurrentModeTable = trick;
        foreach (UILearningModeCellView cell in cells) cell.MarkIfSelected(trick);
        m_MainBoard.Initalize(trick);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        if (cells.Exists(static cell => cell.HasChanged))
        {
            Initalize();
            return;
        }
        foreach (UILearningModeCellView cell in cells) cell.RefreshTimer();
        m_MainBoard.RefreshTimer();
    }
}
