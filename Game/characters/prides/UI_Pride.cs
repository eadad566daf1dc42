namespace Plumefrolic;

/// <summary>
/// The trophies. Touching an earned one gives it to the golfer; one that isn't earned yet is only shown beside the golfer until the menu
/// closes.
/// </summary>
public sealed class UI_Pride : UIMenuBase
{
    public GolferSwitch m_Switch;
    public UIRect prideListContent;
    public Q4Text ownerText;
    public Q4Text curPrideText;
    public Q4Text maxPrideText;

    PrideModel? trial;
    LobbyStage stage;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Switch.Turned = way => Look(GolferSwitch.Beside(Golfers.CurrentCharacter, way));
        Look(Golfers.CurrentCharacter);
        if (Prides.NewPrideInfoList.Count > 0) Windows.ShowPridePopup();
        Prides.Ask();
    }

    void Look(eCHAR_TYPE golfer)
    {
        (Golfers.CurrentCharacter, trial) = (golfer, null);
        stage = LobbyStage.OpenRoom(golfer, eMENU_MODE.PRIDE);
        m_Switch.Show(golfer);
        Refresh();
    }

    void Refresh()
    {
        if (!Windows.IsStageTaken) stage.ShowPride(trial);
        ownerText.text = CTextData.GetTextFormat("PRIDE_CHA", CTextData.GetText($"NPC_NAME_{Golfers.CurrentCharacter}"));
        IReadOnlyList<PrideModel> all = Prides.PrideInfoList;
        List<UI_PrideSlot> slots = UIUtil.ResizeChildren<UI_PrideSlot>(prideListContent, all.Count);
        for (int i = 0; i < all.Count; i++) slots[i].Set(all[i], Golfers.CurrentCharacter, all[i] == trial, Select);
        curPrideText.text = $"{all.Count(static pride => pride.isCompleted):N0}";
        maxPrideText.text = $"/{all.Count}";
    }

    void Select(PrideModel pride)
    {
        trial = pride.isCompleted || pride == trial ? null : pride;
        Prides.AssignTrophy(pride, Golfers.CurrentCharacter);
        Refresh();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }
}
