namespace Plumefrolic;

/// <summary>
/// The trophies. A touch puts an earned one beside the golfer, for good; one that has yet to be earned stands there on trial until the menu
/// closes.
/// </summary>
public sealed class UI_Pride : UIMenuBase
{
    public GolferSwitch m_Switch;
    public UIRect prideListContent;
    public Q4Text ownerText;
    public Q4Text curPrideText;
    public Q4Text maxPrideText;

    eCHAR_TYPE _focusCharacter;
    PrideModel? trial;
    LobbyStage stage;

    /// <param name="metadata">May tell by "charType" whom the player was looking at.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Switch.Turned = way => Look(GolferSwitch.Beside(_focusCharacter, way));
        Look(metadata.Get("charType", Golfers.m_leaderCharacter));
        Prides.Ask();
        if (Prides.NewPrideInfoList.Count > 0) Windows.ShowPridePopup();
    }

    void Look(eCHAR_TYPE golfer)
    {
        (_focusCharacter, trial) = (golfer, null);
        stage = LobbyStage.OpenRoom(golfer, eMENU_MODE.PRIDE);
        m_Switch.Show(golfer);
        Refresh();
    }

    void Refresh()
    {
        stage.ShowPride(trial);
        ownerText.text = CTextData.GetTextFormat("PRIDE_CHA", CTextData.GetText($"NPC_NAME_{_focusCharacter}"));
        IReadOnlyList<PrideModel> all = Prides.PrideInfoList;
        List<UI_PrideSlot> slots = UIUtil.ResizeChildren<UI_PrideSlot>(prideListContent, all.Count);
        for (int i = 0; i < all.Count; i++) slots[i].Set(all[i], _focusCharacter, all[i] == trial, Select);
        curPrideText.text = $"{all.Count(static pride => pride.isCompleted):N0}";
        maxPrideText.text = $"/{all.Count}";
    }

    void Select(PrideModel pride)
    {
        trial = pride.isCompleted || pride == trial ? null : pride;
        Prides.PutUp(pride, _focusCharacter);
        Refresh();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }
}
