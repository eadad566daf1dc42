/*
 * Lets the player browse golfers and hand trophies to the current one. Entering and switching both
 * go through ShowGolfer, which opens the golfer's room and then calls Refresh; touching a slot
 * reaches Select, which refreshes too. The trophies themselves live in the manager, while this
 * menu holds only the preview and the stage.
 */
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

    PrideModel? previewedPride;
    LobbyStage stage;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Switch.NeighborRequested = direction => ShowGolfer(GolferSwitch.GetNeighborInTeam(Golfers.CurrentCharacter, direction));
        ShowGolfer(Golfers.CurrentCharacter);
        if (Prides.NewPrideInfoList.Count > 0) Windows.ShowPridePopup();
        Prides.RequestProgress();
    }

    /// <summary>
    /// The preview is dropped with the old golfer. The room must be opened before Refresh, which
    /// draws on its stage.
    /// </summary>
    void ShowGolfer(eCHAR_TYPE golfer)
    {
        (Golfers.CurrentCharacter, previewedPride) = (golfer, null);
        stage = LobbyStage.OpenRoom(golfer, eMENU_MODE.PRIDE);
        m_Switch.Show(golfer);
        Refresh();
    }

    void Refresh()
    {
        if (!Windows.IsStageInUse) stage.ShowPride(previewedPride);
        ownerText.text = CTextData.GetTextFormat("PRIDE_CHA", CTextData.GetText($"NPC_NAME_{Golfers.CurrentCharacter}"));
        IReadOnlyList<PrideModel> prides = Prides.PrideInfoList;
        List<UI_PrideSlot> slots = UIUtil.ResizeChildren<UI_PrideSlot>(prideListContent, prides.Count);
        for (int i = 0; i < prides.Count; i++) slots[i].Set(prides[i], Golfers.CurrentCharacter, prides[i] == previewedPride, Select);
        curPrideText.text = $"{prides.Count(static pride => pride.isCompleted):N0}";
        maxPrideText.text = $"/{prides.Count}";
    }

    void Select(PrideModel pride)
    {
        // Touching an unearned trophy previews it and touching it again ends the preview.
        // AssignTrophy ignores unearned trophies, so both kinds can be passed on.
        previewedPride = pride.isCompleted || pride == previewedPride ? null : pride;
        Prides.AssignTrophy(pride, Golfers.CurrentCharacter);
        Refresh();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }
}
